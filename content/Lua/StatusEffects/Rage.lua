local Effects = require("Shared/Effects.lua")

return Effects.buff({
  OnDealDamage = function(_, _, _, _, damage) return Effects.scale(damage, 1.35) end,
  OnTakeDamage = function(_, _, _, _, damage) return Effects.scale(damage, 1.2) end,
})
