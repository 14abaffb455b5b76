-- What the foe has left out when her turn comes is put away: all big gems, and a blessing.
return {
  OnStartTurn = function(_, me)
    MODIFY_BIG_GEM_LEVELS(0, TARGET_ALL_BIG_GEMS)
    DISPEL(me, CURRENT_OPPONENT_ID(me), 1)
    CHARACTER_PASSIVE_ACTIVATED_ENEMY(me)
  end,
}
