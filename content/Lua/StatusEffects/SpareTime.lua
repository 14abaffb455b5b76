-- Unseen: the moves that were given to who plays against the clock. The next turn makes time of them.
return {
  GetStackBehaviour = function() return STACK_BEHAVIOUR_ADD_STACK_NO_DURATION end,
  OnStartTurn = function(_, owner)
    local moves = GET_STATUS_EFFECT_STACK_COUNT(owner, "SpareTime")
    CAUSE_STATUS_EFFECT_NO_CLEANSE(owner, "LongTurn", 1, owner, moves)
    REDUCE_STATUS_EFFECT(owner, "SpareTime", moves)
  end,
}
