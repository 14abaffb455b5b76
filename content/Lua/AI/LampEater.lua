-- Opens his mouth, then closes it.
local Brains = require("Shared/Brains.lua")

return Brains.boss("OpenMouth", function(me, _, strike)
  Brains.heal(me, COUNT_GEMS_OF_COLOR(GEM_YELLOW))
  DESTROY_GEMS(me, ALL_GEM_IDS_IN_FILTER(TARGET_YELLOW_GEMS), 0)
  strike()
end, 1, GEM_YELLOW)
