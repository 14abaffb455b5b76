-- Raises a finger, then nobody speaks.
local Brains = require("Shared/Brains.lua")

return Brains.plan("Vow", function(me, foe, strike)
  CAUSE_STATUS_EFFECT(foe, "Silence", 1, me, 1)
  strike()
end)
