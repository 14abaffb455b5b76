local rule = require("Shared/Colors.lua").new("SameAgain")

-- The foe orders first.
function rule.OnOpponentMatchGems(self, owner, _, color)
  rule.note(self, owner, color)
end

function rule.OnMatchGems(_, owner, _, color)
  if rule.isAgain(owner, color) then HEAL(owner, owner, ROUND(MAX_LIFE(owner) * 0.14)) end
end

return rule
