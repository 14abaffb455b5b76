local Effects = require("Shared/Effects.lua")

return Effects.buff({
  OnPostTakeDamage = function(_, owner, attacker, _, _, _, damage)
    if attacker == owner or Effects.isFromEffect(damage[1]) then return end
    Effects.sting(attacker, 0.03, ELEMENT_POISON)
  end,
})
