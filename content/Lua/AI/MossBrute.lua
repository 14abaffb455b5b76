-- Takes root, then leans on people.
local Brains = require("Shared/Brains.lua")

return Brains.plan("TakingRoot", function(me, _, strike)
  Brains.heal(me, 8)
  strike()
end)
