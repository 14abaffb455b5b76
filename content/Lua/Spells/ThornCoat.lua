return require("Shared/Spells.lua").cast(function(spell)
  spell:gain("Thorns", spell:count(3))
end)
