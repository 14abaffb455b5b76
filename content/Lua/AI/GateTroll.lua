-- Puts his shoulder to the gate, then comes through it. He only dares in armour.
local Brains = require("Shared/Brains.lua")

local wasBare = false

local brain = Brains.plan("Windup", function(me, foe, strike)
  local isAnswered = wasBare or CURRENT_ARMOR(me) == 0
  if isAnswered then DO_WEAPON_ATTACK(me, foe) else strike() end
  return isAnswered
end, 1, function(me) HEAL_ARMOR(me, me, ROUND(MAX_LIFE(me) * 0.05)) end)

-- What he casts in this turn comes too late: the foe has broken his armour in time.
function brain.OnStartTurn(_, me) wasBare = CURRENT_ARMOR(me) == 0 end

return brain
