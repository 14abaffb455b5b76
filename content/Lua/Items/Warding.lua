-- Begins every fight behind a ward.
return {
  OnEnemyEntered = function(_, owner, _, _, _, rarity) CAUSE_STATUS_EFFECT(owner, "Ward", 2 + rarity, owner, 1) end,
}
