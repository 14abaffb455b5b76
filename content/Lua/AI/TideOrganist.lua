-- Pulls out the stops, then the tide comes for what is held back.
local Brains = require("Shared/Brains.lua")

return Brains.plan("RisingTide")
