-- Below half its life a boss grows angry: every third turn it strikes twice.
local Brains = require("Shared/Brains.lua")

return Brains.new(
  function() return true end,
  function(me, foe)
    DO_WEAPON_ATTACK(me, foe)
    if Brains.lifeShare(me) >= 0.5 then return end
    if GET_STATUS_EFFECT_STACK_COUNT(me, "Fury") < 2 then
      CAUSE_STATUS_EFFECT_NO_CLEANSE(me, "Fury", -1, me, 1)
    else
      DO_WEAPON_ATTACK(me, foe)
      REMOVE_STATUS_EFFECT(me, "Fury")
    end
  end)
