-- Begins every fight behind a ward, which stands for so many turns of its owner.
return {
  OnEnemyEntered = function(_, owner, _, _, _, rarity) CAUSE_STATUS_EFFECT(owner, "Ward", 3 + rarity, owner, 1) end,
}
