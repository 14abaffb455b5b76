-- Weapon hits give a little life back.
return {
  OnDealDamage = function(_, owner, _, damage, rarity)
    if damage.Source == DAMAGE_SOURCE_WEAPONATTACK then
      HEAL(owner, owner, ROUND(damage.AppliedDamage * (0.08 + 0.02 * rarity)))
    end
    return damage
  end,
}
