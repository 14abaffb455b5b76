local Effects = require("Shared/Effects.lua")

local MOST_COATS, LEVELS_EACH = 7, 6

local function coatsFor(owner)
  return math.min(MOST_COATS, 2 + math.floor(GET_CHARACTER_LEVEL(owner) / LEVELS_EACH))
end

-- Heroes who have outgrown the owner still have to answer what it is up to: its stacks are the hits that it survives at least.
return Effects.buff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_ADD_STACK_NO_DURATION end,
  OnApplyStatusEffect = function(_, owner, _, coats)
    local missing = coatsFor(owner) - coats
    if missing > 0 then CAUSE_STATUS_EFFECT_NO_CLEANSE(owner, "Varnish", -1, owner, missing) end
  end,
  OnDealDamage = function(_, _, owner, _, damage)
    local lead = GET_CHARACTER_LEVEL(CURRENT_OPPONENT_ID(owner)) - GET_CHARACTER_LEVEL(owner)
    return Effects.scale(damage, 1 + 0.1 * math.max(0, lead))
  end,
  OnTakeDamage = function(_, owner, _, coats, damage)
    damage.AppliedDamage = math.min(damage.AppliedDamage, math.ceil(MAX_LIFE(owner) / coats))
    return damage
  end,
})
