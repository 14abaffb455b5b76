-- 6 pieces: the first spell of a fight comes sooner. The rarer its pieces, the more.
return {
  OnEnemyEntered = function(_, owner, _, _, _, rarity) GIVE_MANA(owner, -1, 3 + math.floor(rarity / 2)) end,
}
