-- Draws her bow, then lets go.
local Brains = require("Shared/Brains.lua")

return Brains.plan("DrawnBow")
