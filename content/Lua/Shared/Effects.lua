-- What status effects are made of. Damage from effects never sets off further effects.

local Elites = require("Shared/Elites.lua")

local Effects = {}

-- An ill that can be seen; what it does is in the given functions.
function Effects.debuff(effect)
  effect.IsDebuff = function() return true end
  return Effects.buff(effect)
end

function Effects.buff(effect)
  effect.ShowIconInBattle = function() return true end
  effect.GetStackBehaviour = effect.GetStackBehaviour or function() return STACK_BEHAVIOUR_RESET_DURATION end
  return effect
end

-- Takes a share of the owner's life, in the name of its opponent.
function Effects.sting(owner, share, element)
  local amount = math.max(1, ROUND(MAX_LIFE(owner) * share))
  local foe = CURRENT_OPPONENT_ID(owner)
  DEAL_DAMAGE(foe, owner, amount, Elites.mark(foe, DAMAGE_TYPE_ELEMENTAL), element, false, DAMAGE_SOURCE_STATUSEFFECT)
end

function Effects.isFromEffect(damage)
  return damage.Source == DAMAGE_SOURCE_STATUSEFFECT
end

-- Changes what a hit will take, after all protection.
function Effects.scale(damage, factor)
  damage.AppliedDamage = math.max(0, ROUND(damage.AppliedDamage * factor))
  return damage
end

-- Leaves the owner a last point of life. Armour stands before blows, resistance before magic, and nothing before what is true.
function Effects.spare(owner, damage)
  local function has(types) return bit32.btest(damage.Types, types) end
  local most = CURRENT_LIFE(owner) - 1
  if not has(DAMAGE_TYPE_TRUE) then
    if has(DAMAGE_TYPE_PHYSICAL_MELEE + DAMAGE_TYPE_MISSILE) then most = most + CURRENT_ARMOR(owner) end
    if has(DAMAGE_TYPE_ELEMENTAL) then most = most + CURRENT_RESISTANCE(owner) end
  end
  damage.AppliedDamage = math.max(0, math.min(damage.AppliedDamage, most))
  return damage
end

return Effects
