-- Crackles, then sparks.
local Brains = require("Shared/Brains.lua")

return Brains.plan("Crackling")
