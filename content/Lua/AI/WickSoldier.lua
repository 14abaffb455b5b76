-- Lights his own wick, then runs at people.
local Brains = require("Shared/Brains.lua")

return Brains.plan("LitWick")
