-- 6 pieces: the first spell of a fight comes sooner. The rarer its pieces, the more.
return {
  OnEnemyEntered = function(_, owner, _, _, _, rarity) GIVE_MANA(owner, -1, math.floor(3 + 0.5 * rarity)) end,
}
