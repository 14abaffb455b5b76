-- Clears his throat, then announces somebody else.
local Brains = require("Shared/Brains.lua")

return Brains.plan("WrongName", function(me, foe, strike)
  CAUSE_STATUS_EFFECT(foe, "Weak", 2, me, 1)
  strike()
end)
