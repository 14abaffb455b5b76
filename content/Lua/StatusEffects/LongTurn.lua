-- Unseen: each stack is the time that one more move is worth. Speed of 600 gives eight moves, or six seconds.
return {
  GetStackBehaviour = function() return STACK_BEHAVIOUR_ADD end,
  OnQueryStatModifiers = function(_, _, stats, stacks)
    stats.Speed = stats.Speed + 75 * stacks
    return stats
  end,
}
