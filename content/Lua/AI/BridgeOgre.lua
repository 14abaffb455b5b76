-- Lifts a foot, then stamps.
local Brains = require("Shared/Brains.lua")

return Brains.plan("LiftedFoot", function(_, _, strike)
  strike()
  SHUFFLE_BOARD()
end)
