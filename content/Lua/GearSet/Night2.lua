-- 2 pieces: the first spell of a fight comes sooner.
return {
  OnEnemyEntered = function(_, owner) GIVE_MANA(owner, -1, 2) end,
}
