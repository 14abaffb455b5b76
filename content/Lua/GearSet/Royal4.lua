-- 4 pieces: weapon hits are harder. The rarer its pieces, the more.
return {
  OnQueryStatModifiers = function(_, _, stats, rarity)
    stats.DamageBoost = stats.DamageBoost + 8 + rarity
    return stats
  end,
}
