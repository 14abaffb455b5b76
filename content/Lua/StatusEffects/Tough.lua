local Effects = require("Shared/Effects.lua")

local function share(stacks)
  return 0.9 ^ stacks
end

return Effects.buff({
  GetDisplayValueForStatusEffectStacks = function(_, stacks) return { tostring(ROUND(100 - 100 * share(stacks))) } end,
  GetStackBehaviour = function() return STACK_BEHAVIOUR_ADD end,
  OnTakeDamage = function(_, _, _, stacks, damage) return Effects.scale(damage, share(stacks)) end,
})
