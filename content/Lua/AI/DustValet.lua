-- Shakes out a sheet, then the dust settles.
local Brains = require("Shared/Brains.lua")

return Brains.plan("DustSheet", function(me, foe)
  Brains.burn(me, foe, 2 * COUNT_GEMS_OF_COLOR(GEM_PURPLE))
end)
