return require("Shared/Spells.lua").cast(function(spell)
  if IS_AP_MODE() then ADD_EXTRA_MOVES(spell.caster, 2 * spell.charges) end
end)
