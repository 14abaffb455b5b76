return require("Shared/Spells.lua").cast(function(spell)
  spell:strike()
  spell:inflict("Poison", 3)
end)
