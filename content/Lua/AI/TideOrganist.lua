-- Pulls out the stops, then the tide comes for what is held back.
local Brains = require("Shared/Brains.lua")

-- One stack, and one more for each ready spell.
local function countStacks(foe)
  return 1 + Brains.countHeldBack(foe)
end

local brain = Brains.plan("RisingTide", function(me, _, strike)
  strike()
  return GET_STATUS_EFFECT_STACK_COUNT(me, "RisingTide") == 1
end, countStacks)

-- What mana fills by the end of the foe's turn has not been held back.
function brain.OnEnemyCastSpell(_, me)
  if GET_STATUS_EFFECT_STACK_COUNT(me, "RisingTide") > 1 then REDUCE_STATUS_EFFECT(me, "RisingTide", 1) end
end

return brain
