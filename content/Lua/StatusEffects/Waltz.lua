local Effects = require("Shared/Effects.lua")

-- Its stacks are the beat that comes next.
return Effects.buff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_ADD_STACK_NO_DURATION end,
  OnStartTurn = function(_, owner)
    if GET_STATUS_EFFECT_STACK_COUNT(owner, "Waltz") < 3 then
      CAUSE_STATUS_EFFECT_NO_CLEANSE(owner, "Waltz", -1, owner, 1)
    else
      ADD_EXTRA_MOVES(owner, 2)
      REDUCE_STATUS_EFFECT(owner, "Waltz", 2)
    end
  end,
})
