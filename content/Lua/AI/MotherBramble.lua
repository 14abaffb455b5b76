-- Lets the hedge grow, then closes it.
local Brains = require("Shared/Brains.lua")

return Brains.boss("Overgrowth", nil, 1, GEM_GREEN)
