local Effects = require("Shared/Effects.lua")

-- Leaves thorns: green matches sting whoever makes them.
return {
  OnOpponentMatchGems = function(_, me, _, color)
    if color ~= GEM_GREEN then return end
    Effects.sting(CURRENT_OPPONENT_ID(me), 0.015, ELEMENT_POISON)
    CHARACTER_PASSIVE_ACTIVATED_ENEMY(me)
  end,
}
