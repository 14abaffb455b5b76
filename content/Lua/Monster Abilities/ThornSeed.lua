-- Leaves thorns: green matches sting whoever makes them.
return {
  OnOpponentMatchGems = function(_, me, _, color)
    if color ~= GEM_GREEN then return end
    local foe = CURRENT_OPPONENT_ID(me)
    DEAL_DAMAGE(me, foe, math.max(1, ROUND(MAX_LIFE(foe) * 0.015)), DAMAGE_TYPE_ELEMENTAL, ELEMENT_POISON, false,
      DAMAGE_SOURCE_STATUSEFFECT)
    CHARACTER_PASSIVE_ACTIVATED_ENEMY(me)
  end,
}
