return require("Shared/Spells.lua").cast(function(spell)
  spell:strike()
  spell:inflict("Knell", 3)
end)
