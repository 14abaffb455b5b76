local Effects = require("Shared/Effects.lua")

return Effects.debuff({
  OnMatchGems = function(_, owner, _, color)
    if color == GEM_GREEN then Effects.sting(owner, 0.03, ELEMENT_POISON) end
  end,
})
