local Effects = require("Shared/Effects.lua")

-- Heroes who have outgrown the owner still have to answer what it is up to. From level 46 on they grow as much in one as in three before.
local function coatsFor(owner)
  local hero = GET_CHARACTER_LEVEL(CURRENT_OPPONENT_ID(owner))
  return math.max(1, hero + 2 * math.max(0, hero - 45) - GET_CHARACTER_LEVEL(owner))
end

return Effects.buff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_ADD_STACK_NO_DURATION end,
  OnApplyStatusEffect = function(_, owner, _, coats)
    local missing = coatsFor(owner) - coats
    if missing > 0 then CAUSE_STATUS_EFFECT_NO_CLEANSE(owner, "Varnish", -1, owner, missing) end
  end,
  OnDealDamage = function(_, _, _, coats, damage) return Effects.scale(damage, 1 + 0.1 * coats) end,
  OnTakeDamage = function(_, owner, _, coats, damage)
    -- Other effects take a share of the owner's life already.
    if not Effects.isFromEffect(damage) then damage = Effects.scale(damage, 1 / (1 + 0.15 * coats)) end
    -- Who only plays dead minds what is left of a hit.
    return HAS_STATUS_EFFECT(owner, "GetsUpOnce") and Effects.spare(owner, damage) or damage
  end,
})
