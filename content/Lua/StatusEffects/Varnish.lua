local Effects = require("Shared/Effects.lua")

-- Easier adventures stay below this level.
local FROM_LEVEL = 25

local function isDry(owner)
  return GET_CHARACTER_LEVEL(owner) >= FROM_LEVEL
end

-- Heroes who have outgrown the owner still have to answer what it is up to.
return Effects.buff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_IGNORE end,
  OnDealDamage = function(_, _, owner, _, damage)
    if not isDry(owner) then return damage end
    local lead = GET_CHARACTER_LEVEL(CURRENT_OPPONENT_ID(owner)) - GET_CHARACTER_LEVEL(owner)
    return Effects.scale(damage, 1 + 0.1 * math.max(0, lead))
  end,
  OnTakeDamage = function(_, owner, _, _, damage)
    if isDry(owner) then damage.AppliedDamage = math.min(damage.AppliedDamage, ROUND(MAX_LIFE(owner) * 0.15)) end
    return damage
  end,
})
