local Effects = require("Shared/Effects.lua")

-- Nobody fears a toad.
return Effects.debuff({
  OnDealDamage = function(_, _, _, _, damage) return Effects.scale(damage, 0.5) end,
})
