local Effects = require("Shared/Effects.lua")

-- What would heal the owner hurts the opponent.
return Effects.buff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_IGNORE end,
  OnDoHeal = function(_, owner, _, amount, kind)
    if kind ~= HEALTYPE_LIFE then return amount end
    DEAL_DAMAGE(owner, CURRENT_OPPONENT_ID(owner), amount, DAMAGE_TYPE_TRUE, ELEMENT_POISON, false, DAMAGE_SOURCE_STATUSEFFECT)
    return 0
  end,
})
