local Effects = require("Shared/Effects.lua")

-- Its stacks are the beat.
return Effects.buff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_ADD_STACK_NO_DURATION end,
  OnStartTurn = function(_, owner)
    local beat = GET_STATUS_EFFECT_STACK_COUNT(owner, "OtherWaltz")
    if beat == 2 then DO_WEAPON_ATTACK(owner, CURRENT_OPPONENT_ID(owner)) end
    if beat < 3 then CAUSE_STATUS_EFFECT_NO_CLEANSE(owner, "OtherWaltz", -1, owner, 1) else REDUCE_STATUS_EFFECT(owner, "OtherWaltz", 2) end
  end,
})
