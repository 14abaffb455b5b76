-- Raises his shield, then gives back what it got.
local Brains = require("Shared/Brains.lua")

return Brains.plan("RaisedShield")
