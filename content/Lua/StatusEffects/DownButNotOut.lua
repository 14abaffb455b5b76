local Effects = require("Shared/Effects.lua")

-- Its owner never has less than 1 point of life.
return Effects.buff({
  OnTakeDamage = function(_, owner, _, _, damage) return Effects.spare(owner, damage) end,
  CanBeInstantKilled = function() return false end,
})
