-- A quiet board: whoever makes a great effort gets one more move.
return {
  OnHeroicEffort = function(_, characterId)
    ADD_EXTRA_MOVES(characterId, 1)
    return true
  end,
}
