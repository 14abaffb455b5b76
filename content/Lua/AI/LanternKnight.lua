-- Raises the lantern, then opens it.
local Brains = require("Shared/Brains.lua")

return Brains.plan("RaisedLantern", function(me, foe) Brains.burn(me, foe, 15) end)
