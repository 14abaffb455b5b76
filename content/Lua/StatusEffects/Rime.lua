local Effects = require("Shared/Effects.lua")

-- A warning: mana that is not used soon will freeze.
return Effects.debuff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_IGNORE end,
})
