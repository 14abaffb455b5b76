local Effects = require("Shared/Effects.lua")

return Effects.debuff({
  OnDealDamage = function(_, _, _, _, damage) return Effects.scale(damage, 0.75) end,
})
