-- Once a fight, on its own second turn, one of the foe's spells goes dark until a skull match.
return {
  OnStartTurn = function(_, me)
    local turns = GET_STATUS_EFFECT_STACK_COUNT(me, "Hungry")
    if turns < 2 then CAUSE_STATUS_EFFECT_NO_CLEANSE(me, "Hungry", -1, me, 1) end
    if turns ~= 1 then return end
    CAUSE_STATUS_EFFECT(CURRENT_OPPONENT_ID(me), "Dimmed", -1, me, 1)
    CHARACTER_PASSIVE_ACTIVATED_ENEMY(me)
  end,
}
