-- Raises the toll, then wants it.
local Brains = require("Shared/Brains.lua")

return Brains.plan("RaisedToll")
