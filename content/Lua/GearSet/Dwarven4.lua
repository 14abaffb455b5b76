-- 4 pieces: big gems are worth mana. The rarer its pieces, the more.
return {
  OnCreateBigGem = function(_, owner, _, _, _, rarity) GIVE_MANA(owner, -1, math.floor(1 + 0.4 * rarity)) end,
}
