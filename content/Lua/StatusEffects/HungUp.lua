local Effects = require("Shared/Effects.lua")

-- The owner's second spell is with the coats. Its stacks are the hooks between it and the counter. Several matches of one moment
-- are on their way before the first has moved it.
return Effects.debuff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_ADD_STACK_NO_DURATION end,
  OnApplyStatusEffect = function(self) self.underWay = 0 end,
  OnRemoveStatusEffect = function(self, _, removed) self.underWay = math.max(0, (self.underWay or 0) - removed) end,
  OnReceiveMana = function(_, _, mana)
    if #mana > 1 then mana[2] = 0 end
    return mana
  end,
  OnMatchGems = function(self, owner, _, color)
    local underWay = self.underWay or 0
    if color ~= GEM_PURPLE or GET_STATUS_EFFECT_STACK_COUNT(owner, "HungUp") <= underWay then return end
    self.underWay = underWay + 1
    REDUCE_STATUS_EFFECT(owner, "HungUp", 1)
  end,
})
