local Effects = require("Shared/Effects.lua")

-- Its owner keeps a last point of life.
return Effects.buff({
  OnTakeDamage = function(_, owner, _, _, damage) return Effects.spare(owner, damage) end,
  CanBeInstantKilled = function() return false end,
})
