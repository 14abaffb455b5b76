local Effects = require("Shared/Effects.lua")

-- Tickets are sold for yellow gems; who casts without one is let through by half.
return Effects.debuff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_IGNORE end,
  OnMatchGems = function(_, owner, _, color)
    if color == GEM_YELLOW then CAUSE_STATUS_EFFECT_NO_CLEANSE(owner, "Ticket", -1, owner, 1) end
  end,
  OnDealDamage = function(_, _, owner, _, damage)
    if damage.Source ~= DAMAGE_SOURCE_SPELL or HAS_STATUS_EFFECT(owner, "Ticket") then return damage end
    return Effects.scale(damage, 0.5)
  end,
})
