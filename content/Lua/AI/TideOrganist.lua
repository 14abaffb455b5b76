-- Pulls out the stops, then the tide comes for what is held back.
local Brains = require("Shared/Brains.lua")

return Brains.plan("RisingTide", function(me, foe)
  local held = 0
  for _, charges in ipairs(GET_SPELL_MANA_VALUES(foe)) do
    if charges >= 1 then held = held + 1 end
  end
  Brains.burn(me, foe, 12 + 12 * held)
end)
