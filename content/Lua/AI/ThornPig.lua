-- Paws the ground, then charges.
local Brains = require("Shared/Brains.lua")

return Brains.plan("Pawing")
