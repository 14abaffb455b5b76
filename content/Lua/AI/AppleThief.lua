-- Looks at what is red, then pockets it.
local Brains = require("Shared/Brains.lua")

return Brains.plan("LongFingers", function(me, foe, percent)
  DESTROY_GEMS(me, ALL_GEM_IDS_IN_FILTER(TARGET_RED_GEMS), 0)
  Brains.heal(me, percent / 3)
  Brains.hit(me, foe, percent)
end)
