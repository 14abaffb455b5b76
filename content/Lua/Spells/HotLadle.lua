return require("Shared/Spells.lua").cast(function(spell)
  local taken = spell:strike()
  HEAL(spell.caster, spell.caster, ROUND(taken / 2))
end)
