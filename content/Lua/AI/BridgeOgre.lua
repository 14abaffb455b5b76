-- Lifts a foot, then stamps.
local Brains = require("Shared/Brains.lua")

return Brains.plan("LiftedFoot", function(me, foe)
  Brains.hit(me, foe, 15)
  SHUFFLE_BOARD()
end)
