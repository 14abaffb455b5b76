-- What the foe has left out when her turn comes is put away: all big gems, and a blessing.
return {
  OnStartTurn = function(_, me)
    local foe = CURRENT_OPPONENT_ID(me)
    if COUNT_GEMS_IN_FILTER(TARGET_ALL_BIG_GEMS) + #GET_CURRENT_BUFFS(foe, true, false) == 0 then return end
    MODIFY_BIG_GEM_LEVELS(0, TARGET_ALL_BIG_GEMS)
    DISPEL(me, foe, 1)
    CHARACTER_PASSIVE_ACTIVATED_ENEMY(me)
  end,
}
