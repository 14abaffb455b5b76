-- Puts his shoulder to the gate, then comes through it. He only dares in armour.
local Brains = require("Shared/Brains.lua")

return Brains.plan("Windup", function(me, foe, strike)
  if CURRENT_ARMOR(me) > 0 then strike() else DO_WEAPON_ATTACK(me, foe) end
end, 1, function(me) HEAL_ARMOR(me, me, ROUND(MAX_LIFE(me) * 0.05)) end)
