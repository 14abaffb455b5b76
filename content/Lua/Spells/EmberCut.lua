return require("Shared/Spells.lua").cast(function(spell)
  spell:strike()
  spell:inflict("Burning", 2)
end)
