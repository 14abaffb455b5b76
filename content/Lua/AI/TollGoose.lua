-- Hisses, then bites.
local Brains = require("Shared/Brains.lua")

return Brains.plan("Hissing")
