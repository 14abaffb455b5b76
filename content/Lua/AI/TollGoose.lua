-- Hisses, then bites.
local Brains = require("Shared/Brains.lua")

return Brains.plan("Hissing", function(me, foe) Brains.hit(me, foe, 8) end)
