local Effects = require("Shared/Effects.lua")

local verses = { GEM_BLUE, GEM_GREEN, GEM_RED, GEM_YELLOW, GEM_PURPLE }

-- Its stacks are the verse. One match is heard as one note, however much falls down with it. An ill: it costs the owner turns.
return Effects.debuff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_ADD_STACK_NO_DURATION end,
  OnApplyStatusEffect = function(self) self.isSinging = false end,
  OnRemoveStatusEffect = function(self) self.isSinging = false end,
  OnOpponentMatchGems = function(self, owner, _, color)
    local verse = GET_STATUS_EFFECT_STACK_COUNT(owner, "HighTide")
    if self.isSinging or color ~= verses[verse] then return end
    self.isSinging = true
    if verse < #verses then
      CAUSE_STATUS_EFFECT_NO_CLEANSE(owner, "HighTide", -1, owner, 1)
    else
      REDUCE_STATUS_EFFECT(owner, "HighTide", #verses - 1)
      CAUSE_STATUS_EFFECT(owner, "Stun", 1, owner, 1)
    end
  end,
})
