-- Curtsies, then dances with whoever stands there.
local Brains = require("Shared/Brains.lua")

return Brains.plan("Curtsy", function(me, foe, strike)
  CAUSE_STATUS_EFFECT(foe, "Blind", 1, me, 1)
  strike()
end)
