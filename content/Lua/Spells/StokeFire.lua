return require("Shared/Spells.lua").cast(function(spell)
  spell:paint(GEM_POWER, spell:count(6))
end)
