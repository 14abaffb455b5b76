local Effects = require("Shared/Effects.lua")

-- A sign only: the move has been given already.
return Effects.buff({})
