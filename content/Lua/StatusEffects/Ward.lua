local Effects = require("Shared/Effects.lua")

return Effects.buff({
  OnTakeDamage = function(_, _, _, _, damage) return Effects.scale(damage, 0.7) end,
})
