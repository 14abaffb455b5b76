return require("Shared/Spells.lua").cast(function(spell)
  spell:paint(GEM_RED, 5)
end)
