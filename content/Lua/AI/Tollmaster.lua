-- Raises the toll, then wants it.
local Brains = require("Shared/Brains.lua")

return Brains.plan("RaisedToll", function(me, foe)
  Brains.hit(me, foe, 2 * COUNT_GEMS_OF_COLOR(GEM_YELLOW))
end)
