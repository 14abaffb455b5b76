-- Stirs a cup, then hands it over.
local Brains = require("Shared/Brains.lua")

return Brains.plan("FullCup", function(me, foe, strike)
  CAUSE_STATUS_EFFECT(foe, "Poison", 3, me, 2)
  strike()
end)
