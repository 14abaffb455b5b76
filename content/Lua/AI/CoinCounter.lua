-- Counts the coins on the board, and feels better for it.
local Brains = require("Shared/Brains.lua")

return Brains.plan("Counting", function(me, _, strike)
  Brains.heal(me, 2 * COUNT_GEMS_OF_COLOR(GEM_YELLOW))
  strike()
end)
