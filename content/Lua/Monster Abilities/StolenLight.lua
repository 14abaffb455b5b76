-- Once a fight, one of the foe's spells goes dark until a skull match.
return {
  OnStartTurn = function(_, me, turn)
    if turn ~= 3 then return end
    CAUSE_STATUS_EFFECT(CURRENT_OPPONENT_ID(me), "Dimmed", -1, me, 1)
    CHARACTER_PASSIVE_ACTIVATED_ENEMY(me)
  end,
}
