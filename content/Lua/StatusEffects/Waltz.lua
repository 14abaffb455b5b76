local Effects = require("Shared/Effects.lua")
local Moves = require("Shared/Moves.lua")

-- Its stacks are the beat. Moves that are given now belong to the owner's next turn.
return Effects.buff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_ADD_STACK_NO_DURATION end,
  OnStartTurn = function(_, owner)
    local beat = GET_STATUS_EFFECT_STACK_COUNT(owner, "Waltz")
    if beat == 1 then Moves.give(owner, 2) end
    if beat < 3 then CAUSE_STATUS_EFFECT_NO_CLEANSE(owner, "Waltz", -1, owner, 1) else REDUCE_STATUS_EFFECT(owner, "Waltz", 2) end
  end,
})
