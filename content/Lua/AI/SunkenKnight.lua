-- Raises his shield, then gives back what it got.
local Brains = require("Shared/Brains.lua")

return Brains.plan("RaisedShield", function(me, _, strike)
  strike()
  return GET_STATUS_EFFECT_STACK_COUNT(me, "RaisedShield") == 1
end)
