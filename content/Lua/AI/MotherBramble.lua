-- Lets the hedge grow, then closes it.
local Brains = require("Shared/Brains.lua")

return Brains.boss("Overgrowth", function(me, foe)
  Brains.hit(me, foe, 5 * COUNT_GEMS_OF_COLOR(GEM_GREEN))
end)
