-- Threads a needle, then sews whoever stands there in, and herself up.
local Brains = require("Shared/Brains.lua")

return Brains.plan("Stitches", function(me, _, strike)
  Brains.heal(me, 4 * GET_STATUS_EFFECT_STACK_COUNT(me, "Stitches"))
  strike()
end, 3)
