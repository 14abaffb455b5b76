local Effects = require("Shared/Effects.lua")

-- The first spell stays dark until its owner matches power gems.
return Effects.debuff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_IGNORE end,
  OnApplyStatusEffect = function(self) self.isLeaving = false end,
  OnRemoveStatusEffect = function(self) self.isLeaving = false end,
  OnReceiveMana = function(_, _, mana)
    if #mana > 0 then mana[1] = 0 end
    return mana
  end,
  OnMatchGems = function(self, owner, _, color)
    if color ~= GEM_POWER or self.isLeaving then return end
    self.isLeaving = true
    REMOVE_STATUS_EFFECT(owner, "Dimmed")
  end,
})
