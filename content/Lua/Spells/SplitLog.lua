return require("Shared/Spells.lua").cast(function(spell)
  local missing = 1 - CURRENT_LIFE(spell.caster) / MAX_LIFE(spell.caster)
  spell:strike(1 + missing)
end)
