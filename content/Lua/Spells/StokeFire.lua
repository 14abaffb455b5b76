return require("Shared/Spells.lua").cast(function(spell)
  spell:paint(GEM_POWER, 6)
end)
