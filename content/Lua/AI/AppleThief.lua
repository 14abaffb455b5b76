-- Looks at what is red, then pockets it.
local Brains = require("Shared/Brains.lua")

local PERCENT_EACH = 1

return Brains.plan("LongFingers", function(me, foe)
  local apples = ALL_GEM_IDS_IN_FILTER(TARGET_RED_GEMS)
  DESTROY_GEMS(me, apples, 0)
  Brains.heal(me, PERCENT_EACH * #apples)
  Brains.hit(me, foe, PERCENT_EACH * #apples)
end)
