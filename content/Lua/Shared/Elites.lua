-- Gear may protect from elites and bosses: from all that they do, not only from the weapon.

local Elites = {}

-- The types of a hit by this attacker.
function Elites.mark(attacker, types)
  local isElite = HAS_CHARACTER_TAG(attacker, "MiniBoss") or HAS_CHARACTER_TAG(attacker, "Boss")
  return isElite and types + DAMAGE_TYPE_ELITE or types
end

return Elites
