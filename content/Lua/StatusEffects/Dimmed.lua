local Effects = require("Shared/Effects.lua")

-- The first spell stays dark until its owner matches power gems.
return Effects.debuff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_IGNORE end,
  OnReceiveMana = function(_, _, mana)
    if #mana > 0 then mana[1] = 0 end
    return mana
  end,
  OnMatchGems = function(_, owner, _, color)
    if color == GEM_POWER then REMOVE_STATUS_EFFECT(owner, "Dimmed") end
  end,
})
