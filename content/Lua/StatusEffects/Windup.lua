local Effects = require("Shared/Effects.lua")

-- A sign for the player that the next blow will be a hard one.
return Effects.buff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_IGNORE end,
})
