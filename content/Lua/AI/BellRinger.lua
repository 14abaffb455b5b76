-- Takes the rope, then pulls.
local Brains = require("Shared/Brains.lua")

return Brains.plan("BellRope", function(me, foe, pulls) Brains.burn(me, foe, 10 * pulls) end, 2)
