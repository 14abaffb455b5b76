local Effects = require("Shared/Effects.lua")

local SOFTEST, PERCENT_EACH = 75, 25

-- Its stacks are the matches of this turn, and one more. The first match only wakes the foe.
local function softer(stacks)
  return math.min(SOFTEST, PERCENT_EACH * math.max(0, stacks - 2))
end

return Effects.buff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_ADD_STACK_NO_DURATION end,
  HideStackCount = function() return true end,
  GetDisplayValueForStatusEffectStacks = function(_, stacks) return { tostring(softer(stacks)) } end,
  OnStartTurn = function(_, owner)
    local matches = GET_STATUS_EFFECT_STACK_COUNT(owner, "TwoVoices") - 1
    if matches > 0 then REDUCE_STATUS_EFFECT(owner, "TwoVoices", matches) end
  end,
  OnMatchGems = function(_, owner) CAUSE_STATUS_EFFECT_NO_CLEANSE(owner, "TwoVoices", -1, owner, 1) end,
  OnTakeDamage = function(_, _, _, stacks, damage) return Effects.scale(damage, 1 - softer(stacks) / 100) end,
})
