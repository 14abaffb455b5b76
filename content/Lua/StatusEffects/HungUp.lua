local Effects = require("Shared/Effects.lua")

-- The owner's second spell is with the coats. Its stacks are the hooks between it and the counter.
return Effects.debuff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_ADD_STACK_NO_DURATION end,
  OnApplyStatusEffect = function(self) self.isMoving = false end,
  OnRemoveStatusEffect = function(self) self.isMoving = false end,
  OnReceiveMana = function(_, _, mana)
    if #mana > 1 then mana[2] = 0 end
    return mana
  end,
  OnMatchGems = function(self, owner, _, color)
    if color ~= GEM_PURPLE or self.isMoving then return end
    self.isMoving = true
    REDUCE_STATUS_EFFECT(owner, "HungUp", 1)
  end,
})
