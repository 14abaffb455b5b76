-- Paws the ground, then charges.
local Brains = require("Shared/Brains.lua")

return Brains.plan("Pawing", function(me, foe) Brains.hit(me, foe, 12) end)
