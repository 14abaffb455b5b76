local Effects = require("Shared/Effects.lua")

-- Each dose counts.
return Effects.debuff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_ADD end,
  OnStartTurn = function(_, owner)
    Effects.sting(owner, 0.015 * GET_STATUS_EFFECT_STACK_COUNT(owner, "Poison"), ELEMENT_POISON)
  end,
})
