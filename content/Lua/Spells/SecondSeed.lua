return require("Shared/Spells.lua").cast(function(spell)
  spell:heal()
  spell:gain("Regrowth", 3)
end)
