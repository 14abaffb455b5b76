-- Three bells swing, then they ring.
local Brains = require("Shared/Brains.lua")

return Brains.boss("Vespers", function(me, foe, bells) Brains.burn(me, foe, 10 * bells) end, 3)
