return require("Shared/Spells.lua").cast(function(spell)
  spell:strike()
  spell:inflict("Silence", 1)
end)
