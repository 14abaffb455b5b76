local Effects = require("Shared/Effects.lua")

return Effects.buff({
  GetDisplayValueForStatusEffectStacks = function(_, stacks) return { tostring(10 * stacks) } end,
  GetStackBehaviour = function() return STACK_BEHAVIOUR_ADD end,
  OnQueryStatModifiers = function(_, _, stats, stacks)
    stats.DamageBoost = stats.DamageBoost + 10 * stacks
    return stats
  end,
})
