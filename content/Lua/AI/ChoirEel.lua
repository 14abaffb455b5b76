-- Crackles, then sparks.
local Brains = require("Shared/Brains.lua")

return Brains.plan("Crackling", function(me, foe)
  Brains.burn(me, foe, 2 * COUNT_GEMS_OF_COLOR(GEM_BLUE))
end)
