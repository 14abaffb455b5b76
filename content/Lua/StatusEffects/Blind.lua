local Effects = require("Shared/Effects.lua")

-- Only hits miss: what burns already burns on.
return Effects.debuff({
  OnDealDamage = function(_, _, _, _, damage)
    if Effects.isFromEffect(damage) then return damage end
    return Effects.scale(damage, RANDOM_VALUE() < 0.5 and 0 or 1)
  end,
})
