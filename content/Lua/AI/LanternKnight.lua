-- Raises the lantern, then opens it.
local Brains = require("Shared/Brains.lua")

return Brains.plan("RaisedLantern")
