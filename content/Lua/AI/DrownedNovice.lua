-- Breathes in, then holds the note.
local Brains = require("Shared/Brains.lua")

return Brains.plan("HighNote")
