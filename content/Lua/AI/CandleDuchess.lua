-- Takes up the list, then reads from it.
local Brains = require("Shared/Brains.lua")

return Brains.plan("GuestList", nil, 2)
