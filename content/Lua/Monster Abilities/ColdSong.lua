-- Freezes some of the mana that the foe leaves unused.
return {
  OnStartTurn = function(_, me)
    MANA_DRAIN_BY_PERCENTAGE(CURRENT_OPPONENT_ID(me), 0.1)
    CHARACTER_PASSIVE_ACTIVATED_ENEMY(me)
  end,
}
