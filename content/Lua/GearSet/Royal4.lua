-- 4 pieces: weapon hits are harder.
return {
  OnQueryStatModifiers = function(_, _, stats)
    stats.DamageBoost = stats.DamageBoost + 8
    return stats
  end,
}
