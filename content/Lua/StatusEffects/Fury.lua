local Effects = require("Shared/Effects.lua")

-- It grows with every turn of an angry boss; at three it breaks out.
return Effects.buff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_ADD_STACK_NO_DURATION end,
})
