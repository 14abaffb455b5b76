local Effects = require("Shared/Effects.lua")

-- Its stacks are the lines that have been said.
return Effects.buff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_ADD_STACK_NO_DURATION end,
  OnStartTurn = function(_, owner)
    if GET_STATUS_EFFECT_STACK_COUNT(owner, "FromTheTop") < 4 then
      CAUSE_STATUS_EFFECT_NO_CLEANSE(owner, "FromTheTop", -1, owner, 1)
    else
      SHUFFLE_BOARD()
      REDUCE_STATUS_EFFECT(owner, "FromTheTop", 3)
    end
  end,
})
