-- Three bells swing, then they ring.
local Brains = require("Shared/Brains.lua")

return Brains.boss("Vespers", nil, 3, GEM_BLUE)
