-- Draws her bow, then lets go.
local Brains = require("Shared/Brains.lua")

return Brains.plan("DrawnBow", function(me, foe) Brains.hit(me, foe, 16) end)
