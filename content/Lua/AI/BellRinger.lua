-- Takes the rope, then pulls.
local Brains = require("Shared/Brains.lua")

return Brains.plan("BellRope", nil, 2)
