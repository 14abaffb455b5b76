-- Raises his shield, then gives back what it got.
local Brains = require("Shared/Brains.lua")

return Brains.plan("RaisedShield", function(me, foe, blows) Brains.hit(me, foe, 10 * blows) end)
