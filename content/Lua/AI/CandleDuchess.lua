-- Takes up the list, then reads from it.
local Brains = require("Shared/Brains.lua")

return Brains.plan("GuestList", function(me, foe, names) Brains.burn(me, foe, 10 * names) end, 2)
