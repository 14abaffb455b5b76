-- 6 pieces: weapon hits are harder.
return {
  OnQueryStatModifiers = function(_, _, stats)
    stats.DamageBoost = stats.DamageBoost + 12
    return stats
  end,
}
