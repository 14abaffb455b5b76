-- A cast spell leaves some mana behind for the others.
return {
  OnCastSpell = function(_, owner, _, _, _, rarity) GIVE_MANA(owner, -1, 1 + rarity) end,
}
