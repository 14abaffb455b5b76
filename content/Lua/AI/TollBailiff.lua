-- Sends a bill, then collects.
local Brains = require("Shared/Brains.lua")

return Brains.plan("FinalNotice", function(_, foe, strike)
  MANA_DRAIN_BY_PERCENTAGE(foe, 0.5)
  strike()
end)
