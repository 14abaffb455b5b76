-- Now and then a hit sets the foe on fire.
return {
  OnDealDamage = function(_, owner, target, damage, rarity)
    if damage.Source == DAMAGE_SOURCE_WEAPONATTACK and PERCENTILE_CHANCE() < 15 + 5 * rarity then
      CAUSE_STATUS_EFFECT(target, "Burning", 2, owner, 1)
    end
    return damage
  end,
}
