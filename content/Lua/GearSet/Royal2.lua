-- 2 pieces: weapon hits are harder.
return {
  OnQueryStatModifiers = function(_, _, stats)
    stats.DamageBoost = stats.DamageBoost + 5
    return stats
  end,
}
