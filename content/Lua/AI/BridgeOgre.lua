-- Lifts a foot, then stamps.
local Brains = require("Shared/Brains.lua")

return Brains.plan("LiftedFoot", function(me, foe, percent)
  Brains.hit(me, foe, percent)
  SHUFFLE_BOARD()
end)
