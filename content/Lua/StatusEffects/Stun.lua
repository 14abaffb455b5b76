local Effects = require("Shared/Effects.lua")

-- The rules of the battle make a stunned character miss its turn.
return Effects.debuff({})
