-- Draws two breaths, then shouts with what is left of them.
local Brains = require("Shared/Brains.lua")

return Brains.boss("DeepBreath", function(_, _, strike)
  strike()
  SHUFFLE_BOARD()
end, 2, GEM_RED)
