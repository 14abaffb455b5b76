-- Draws two breaths, then shouts with what is left of them.
local Brains = require("Shared/Brains.lua")

return Brains.boss("DeepBreath", function(me, foe, percent)
  Brains.burn(me, foe, percent)
  SHUFFLE_BOARD()
end, 2, GEM_RED)
