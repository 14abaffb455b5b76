return require("Shared/Spells.lua").cast(function(spell)
  spell:strike()
  spell:inflict("Stun", 1)
end)
