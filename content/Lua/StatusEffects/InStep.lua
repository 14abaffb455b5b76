local Effects = require("Shared/Effects.lua")

-- The foe moves as the owner does.
return Effects.debuff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_IGNORE end,
  OnDoHeal = function(_, owner, _, amount, kind)
    local partner = CURRENT_OPPONENT_ID(owner)
    if kind == HEALTYPE_LIFE and CURRENT_LIFE(partner) > 0 then HEAL(partner, partner, amount) end
    return amount
  end,
})
