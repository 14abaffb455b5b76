local Effects = require("Shared/Effects.lua")

return Effects.debuff({
  OnDealDamage = function(_, _, _, _, damage)
    return Effects.scale(damage, RANDOM_VALUE() < 0.5 and 0 or 1)
  end,
})
