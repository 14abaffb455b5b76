-- Begins every fight with some mana.
return {
  OnEnemyEntered = function(_, owner, _, _, _, rarity) GIVE_MANA(owner, -1, 2 + rarity) end,
}
