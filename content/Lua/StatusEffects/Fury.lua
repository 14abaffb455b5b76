local Effects = require("Shared/Effects.lua")

return Effects.buff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_ADD_STACK_NO_DURATION end,
  OnDealDamage = function(_, _, _, stacks, damage) return Effects.scale(damage, 1 + 0.1 * stacks) end,
})
