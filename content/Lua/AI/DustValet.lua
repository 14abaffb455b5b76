-- Shakes out a sheet, then the dust settles.
local Brains = require("Shared/Brains.lua")

return Brains.plan("DustSheet")
