local Effects = require("Shared/Effects.lua")
local Rules = require("Shared/Rules.lua")

return Effects.buff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_IGNORE end,
  OnDealDamage = function(_, _, _, _, damage) return Effects.scale(damage, 1 + 0.1 * COUNT_GEMS_OF_TYPE(Rules.LAMP)) end,
})
