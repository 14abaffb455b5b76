-- For bosses whose battle has a rule of its own.
local Brains = require("Shared/Brains.lua")

return Brains.angry(Brains.new(function() return true end, DO_WEAPON_ATTACK))
