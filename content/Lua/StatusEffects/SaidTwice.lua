local rule = require("Shared/Colors.lua").new("SaidTwice")

-- Whoever says it again is heard, once for each colour.
function rule.OnMatchGems(self, owner, _, color)
  local foe = CURRENT_OPPONENT_ID(owner)
  if rule.note(self, owner, color) and rule.isAgain(owner, color) and CURRENT_LIFE(foe) > 0 then DO_WEAPON_ATTACK(owner, foe) end
end

return rule
