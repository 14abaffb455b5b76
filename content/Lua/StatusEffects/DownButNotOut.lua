local Effects = require("Shared/Effects.lua")

-- Its owner keeps a last point of life.
return Effects.buff({
  OnTakeDamage = function(_, owner, _, _, damage)
    local spare = CURRENT_LIFE(owner) + CURRENT_ARMOR(owner) + CURRENT_RESISTANCE(owner) - 1
    damage.AppliedDamage = math.max(0, math.min(damage.AppliedDamage, spare))
    return damage
  end,
  CanBeInstantKilled = function() return false end,
})
