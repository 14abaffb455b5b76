local Effects = require("Shared/Effects.lua")

return Effects.buff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_ADD end,
  OnTakeDamage = function(_, _, _, stacks, damage) return Effects.scale(damage, 0.9 ^ stacks) end,
})
