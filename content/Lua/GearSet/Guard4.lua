-- 4 pieces: armour on every second turn.
return {
  OnStartTurn = function(_, owner, turn)
    if turn % 4 == 0 then HEAL_ARMOR(owner, owner, ROUND(MAX_LIFE(owner) * 0.03)) end
  end,
}
