-- Looks at what is red, then pockets it.
local Brains = require("Shared/Brains.lua")

return Brains.plan("LongFingers", function(me, _, strike)
  Brains.heal(me, COUNT_GEMS_OF_COLOR(GEM_RED))
  DESTROY_GEMS(me, ALL_GEM_IDS_IN_FILTER(TARGET_RED_GEMS), 0)
  strike()
end)
