return require("Shared/Spells.lua").cast(function(spell)
  spell:strike()
  spell:inflict("Weak", 2)
end)
