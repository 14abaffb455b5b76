return require("Shared/Spells.lua").cast(function(spell)
  -- Twice the damage with as much armour as life.
  local guard = CURRENT_ARMOR(spell.caster) / math.max(1, MAX_LIFE(spell.caster))
  spell:strike(1 + math.min(1, guard))
end)
