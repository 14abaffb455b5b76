return require("Shared/Spells.lua").cast(function(spell)
  spell:strike()
  spell:inflict("Dimmed", -1)
end)
