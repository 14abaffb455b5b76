-- Opens his mouth, then closes it.
local Brains = require("Shared/Brains.lua")

return Brains.boss("OpenMouth", function(me, foe)
  local lights = ALL_GEM_IDS_IN_FILTER(TARGET_YELLOW_GEMS)
  DESTROY_GEMS(me, lights, 0)
  Brains.heal(me, #lights)
  Brains.burn(me, foe, 2 * #lights)
end)
