-- Takes root, then leans on people.
local Brains = require("Shared/Brains.lua")

return Brains.plan("TakingRoot", function(me, foe, percent)
  Brains.heal(me, 8)
  Brains.hit(me, foe, percent)
end)
