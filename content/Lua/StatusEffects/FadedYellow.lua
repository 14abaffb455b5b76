-- A sign only: the battle's own rules do it.
return require("Shared/Effects.lua").buff({ GetStackBehaviour = function() return STACK_BEHAVIOUR_IGNORE end })
