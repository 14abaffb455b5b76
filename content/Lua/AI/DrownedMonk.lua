-- Raises a finger, then nobody speaks.
local Brains = require("Shared/Brains.lua")

local brain = Brains.plan("Vow", function(me, foe)
  CAUSE_STATUS_EFFECT(foe, "Silence", 1, me, 1)
  Brains.burn(me, foe, 10)
end)

function brain.OnEnemyCastSpell(_, me)
  if HAS_STATUS_EFFECT(me, "Vow") then REMOVE_STATUS_EFFECT(me, "Vow") end
end

return brain
