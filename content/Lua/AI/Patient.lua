-- Rests every second turn behind its armour, then hits hard.
local brain = require("Shared/Brains.lua").new(
  function() return true end,
  function(me, foe)
    if HAS_STATUS_EFFECT(me, "Windup") then
      DO_WEAPON_ATTACK(me, foe)
      DO_WEAPON_ATTACK(me, foe)
      REMOVE_STATUS_EFFECT(me, "Windup")
    else
      HEAL_ARMOR(me, me, ROUND(MAX_LIFE(me) * 0.03))
      CAUSE_STATUS_EFFECT(me, "Windup", -1, me, 1)
    end
  end)

return brain
