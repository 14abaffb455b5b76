-- Raises a finger, then nobody speaks.
local Brains = require("Shared/Brains.lua")

return Brains.plan("Vow", function(me, foe, percent)
  CAUSE_STATUS_EFFECT(foe, "Silence", 1, me, 1)
  Brains.burn(me, foe, percent)
end)
