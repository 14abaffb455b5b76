return require("Shared/Spells.lua").cast(function(spell)
  spell:heal()
  spell:addResistance()
end)
