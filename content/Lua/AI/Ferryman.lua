-- Pushes off, then rams people. There is no water to stop him.
local Brains = require("Shared/Brains.lua")

return Brains.plan("CastOff")
