-- Unseen: what moves are worth in time. Its stacks are the moves for the next turn, and NOW times those that count in this one.

local NOW = 100

return {
  GetStackBehaviour = function() return STACK_BEHAVIOUR_ADD_STACK_NO_DURATION end,
  -- Speed of 600 gives eight moves, or six seconds.
  OnQueryStatModifiers = function(_, _, stats, stacks)
    stats.Speed = stats.Speed + 75 * math.floor(stacks / NOW)
    return stats
  end,
  OnStartTurn = function(_, owner)
    local stacks = GET_STATUS_EFFECT_STACK_COUNT(owner, "SpareTime")
    local change = NOW * (stacks % NOW) - stacks
    if change > 0 then
      CAUSE_STATUS_EFFECT_NO_CLEANSE(owner, "SpareTime", -1, owner, change)
    else
      REDUCE_STATUS_EFFECT(owner, "SpareTime", -change)
    end
  end,
}
