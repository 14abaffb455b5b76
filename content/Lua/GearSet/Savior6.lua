-- 6 pieces: healing is stronger. The rarer its pieces, the more.
return {
  OnDoHeal = function(_, _, _, healing, _, rarity) return ROUND(healing * (1.25 + 0.02 * rarity)) end,
}
