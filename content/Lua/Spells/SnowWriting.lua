return require("Shared/Spells.lua").cast(function(spell)
  spell:paint(GEM_BLUE, 5)
end)
