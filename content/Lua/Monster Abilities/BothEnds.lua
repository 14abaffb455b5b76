-- Burns down by herself, and hits harder the less of her is left.
return {
  OnStartTurn = function(_, me)
    DEAL_DAMAGE(me, me, math.max(1, ROUND(MAX_LIFE(me) * 0.05)), DAMAGE_TYPE_TRUE, ELEMENT_FIRE, false,
      DAMAGE_SOURCE_STATUSEFFECT)
    CHARACTER_PASSIVE_ACTIVATED_ENEMY(me)
  end,
  OnDealDamage = function(_, me, target, damage)
    if target ~= me then damage.AppliedDamage = ROUND(damage.AppliedDamage * (2 - CURRENT_LIFE(me) / MAX_LIFE(me))) end
    return damage
  end,
}
