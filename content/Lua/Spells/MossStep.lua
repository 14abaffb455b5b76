return require("Shared/Spells.lua").cast(function(spell)
  spell:paint(GEM_GREEN, 5)
end)
