local Effects = require("Shared/Effects.lua")

local QUIET, LOUDEST, PERCENT_EACH = 1, 6, 8

-- Its stacks are the noise. Of everything that one move sets off, the first match is heard.
return Effects.buff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_ADD_STACK_NO_DURATION end,
  GetDisplayValueForStatusEffectStacks = function(_, noise) return { tostring(PERCENT_EACH * (noise - QUIET)) } end,
  OnApplyStatusEffect = function(self) self.isHeard = false end,
  OnRemoveStatusEffect = function(self) self.isHeard = false end,
  OnOpponentMatchGems = function(self, owner, _, _, size)
    local noise, isLoud = GET_STATUS_EFFECT_STACK_COUNT(owner, "WhoIsLoud"), size > 3
    if self.isHeard or noise == (isLoud and LOUDEST or QUIET) then return end
    self.isHeard = true
    if isLoud then CAUSE_STATUS_EFFECT_NO_CLEANSE(owner, "WhoIsLoud", -1, owner, 1) else REDUCE_STATUS_EFFECT(owner, "WhoIsLoud", 1) end
  end,
  OnDealDamage = function(_, _, _, noise, damage) return Effects.scale(damage, 1 + PERCENT_EACH / 100 * (noise - QUIET)) end,
})
