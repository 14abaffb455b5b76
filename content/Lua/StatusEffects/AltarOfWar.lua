local Effects = require("Shared/Effects.lua")

return Effects.buff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_ADD end,
  OnQueryStatModifiers = function(_, _, stats, stacks)
    stats.Power = stats.Power + GET_ALTAR_WAR_BOOST_VALUE() * stacks
    return stats
  end,
})
