return require("Shared/Spells.lua").cast(function(spell)
  spell:heal()
  spell:gain("Ward", 2)
end)
