-- 6 pieces: the first spell of a fight comes sooner.
return {
  OnEnemyEntered = function(_, owner) GIVE_MANA(owner, -1, 3) end,
}
