local Effects = require("Shared/Effects.lua")

return Effects.buff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_ADD end,
  OnQueryStatModifiers = function(_, _, stats, stacks)
    stats.DamageBoost = stats.DamageBoost + 10 * stacks
    return stats
  end,
})
