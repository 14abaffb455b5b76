local Effects = require("Shared/Effects.lua")

-- It plays dead at its last point of life, and gets up at its next turn.
return Effects.buff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_IGNORE end,
  OnTakeDamage = function(_, owner, _, _, damage)
    local shield = damage.Source == DAMAGE_SOURCE_SPELL and CURRENT_RESISTANCE(owner) or CURRENT_ARMOR(owner)
    damage.AppliedDamage = math.max(0, math.min(damage.AppliedDamage, CURRENT_LIFE(owner) + shield - 1))
    return damage
  end,
  OnStartTurn = function(_, owner)
    if CURRENT_LIFE(owner) > 1 then return end
    REMOVE_STATUS_EFFECT(owner, "GetsUpOnce")
    HEAL(owner, owner, ROUND(MAX_LIFE(owner) * 0.4))
  end,
})
