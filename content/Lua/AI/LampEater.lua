-- Opens his mouth, then closes it.
local Brains = require("Shared/Brains.lua")

return Brains.boss("OpenMouth", function(me, foe, percent)
  DESTROY_GEMS(me, ALL_GEM_IDS_IN_FILTER(TARGET_YELLOW_GEMS), 0)
  Brains.heal(me, percent / 3)
  Brains.burn(me, foe, percent)
end, 1, GEM_YELLOW)
