-- Draws two breaths, then shouts with what is left of them.
local Brains = require("Shared/Brains.lua")

return Brains.boss("DeepBreath", function(me, foe, breaths)
  Brains.burn(me, foe, 11 * breaths)
  SHUFFLE_BOARD()
end, 2)
