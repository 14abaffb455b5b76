-- Stirs a cup, then hands it over.
local Brains = require("Shared/Brains.lua")

return Brains.plan("FullCup", function(me, foe, percent)
  CAUSE_STATUS_EFFECT(foe, "Poison", 3, me, 2)
  Brains.hit(me, foe, percent)
end)
