return require("Shared/Spells.lua").cast(function(spell)
  spell:strike()
  spell:inflict("Blind", 2)
end)
