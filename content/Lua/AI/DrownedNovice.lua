-- Breathes in, then holds the note.
local Brains = require("Shared/Brains.lua")

return Brains.plan("HighNote", function(me, foe) Brains.burn(me, foe, 14) end)
