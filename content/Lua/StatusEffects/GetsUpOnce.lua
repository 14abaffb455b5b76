local Effects = require("Shared/Effects.lua")

-- It plays dead at its last point of life, and gets up at its next turn.
return Effects.buff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_IGNORE end,
  OnTakeDamage = function(_, owner, _, _, damage)
    -- That spares it by itself: effects come in any order.
    return HAS_STATUS_EFFECT(owner, "Varnish") and damage or Effects.spare(owner, damage)
  end,
  OnStartTurn = function(_, owner)
    if CURRENT_LIFE(owner) > 1 then return end
    REMOVE_STATUS_EFFECT(owner, "GetsUpOnce")
    HEAL(owner, owner, ROUND(MAX_LIFE(owner) * 0.4))
  end,
})
