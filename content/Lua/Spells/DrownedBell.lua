return require("Shared/Spells.lua").cast(function(spell)
  spell:strike()
  MANA_DRAIN_BY_PERCENTAGE(spell.target, 0.2)
end)
