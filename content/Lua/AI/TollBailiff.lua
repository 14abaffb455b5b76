-- Sends a bill, then collects.
local Brains = require("Shared/Brains.lua")

return Brains.plan("FinalNotice", function(me, foe, percent)
  MANA_DRAIN_BY_PERCENTAGE(foe, 0.5)
  Brains.hit(me, foe, percent)
end)
