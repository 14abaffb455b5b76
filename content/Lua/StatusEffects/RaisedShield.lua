local sign = require("Shared/Signs.lua").board("RaisedShield")
sign.Mistake = GEM_POWER

function sign.OnOpponentMatchGems(_, owner, _, color)
  if color == GEM_POWER then CAUSE_STATUS_EFFECT_NO_CLEANSE(owner, "RaisedShield", -1, owner, 1) end
end

return sign
