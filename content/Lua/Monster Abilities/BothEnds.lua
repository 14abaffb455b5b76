-- Burns down by herself, and hits harder the less of her is left.
local BothEnds = {}

function BothEnds.GetStrength(_, me)
  return 2 - CURRENT_LIFE(me) / MAX_LIFE(me)
end

function BothEnds.OnStartTurn(_, me)
  DEAL_DAMAGE(me, me, math.max(1, ROUND(MAX_LIFE(me) * 0.05)), DAMAGE_TYPE_TRUE, ELEMENT_FIRE, false, DAMAGE_SOURCE_STATUSEFFECT)
  CHARACTER_PASSIVE_ACTIVATED_ENEMY(me)
end

function BothEnds.OnDealDamage(self, me, target, damage)
  if target ~= me then damage.AppliedDamage = ROUND(damage.AppliedDamage * self:GetStrength(me)) end
  return damage
end

return BothEnds
