local Effects = require("Shared/Effects.lua")

-- One for each spell, however often it strikes.
return Effects.buff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_ADD_STACK_NO_DURATION end,
  OnApplyStatusEffect = function(self) self.isTorn = false end,
  OnRemoveStatusEffect = function(self) self.isTorn = false end,
  OnDealDamage = function(self, _, owner, _, damage)
    if damage.Source == DAMAGE_SOURCE_SPELL and not self.isTorn then
      self.isTorn = true
      REDUCE_STATUS_EFFECT(owner, "Ticket", 1)
    end
    return damage
  end,
})
