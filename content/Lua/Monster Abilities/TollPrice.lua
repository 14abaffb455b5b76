-- Hits harder for every yellow gem left on the board.
return {
  OnDealDamage = function(_, _, _, damage)
    damage.AppliedDamage = ROUND(damage.AppliedDamage * (0.85 + 0.02 * COUNT_GEMS_OF_COLOR(GEM_YELLOW)))
    return damage
  end,
}
