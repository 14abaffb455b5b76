-- Begins every fight behind a ward. Its first turn ends before the foe strikes.
return {
  OnEnemyEntered = function(_, owner, _, _, _, rarity) CAUSE_STATUS_EFFECT(owner, "Ward", 3 + rarity, owner, 1) end,
}
