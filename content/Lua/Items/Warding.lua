-- Begins every fight behind a ward. Its first turn ends before the foe strikes.
return {
  OnEnemyEntered = function(_, owner, _, _, _, rarity)
    local turns = 2 + rarity
    CAUSE_STATUS_EFFECT(owner, "Ward", turns + 1, owner, 1)
  end,
}
