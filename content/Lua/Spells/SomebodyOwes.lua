return require("Shared/Spells.lua").cast(function(spell)
  MANA_DRAIN_BY_PERCENTAGE(spell.target, 0.25)
  GIVE_MANA(spell.caster, -1, 4 * spell.charges)
end)
