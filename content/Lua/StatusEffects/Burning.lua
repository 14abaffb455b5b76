local Effects = require("Shared/Effects.lua")

return Effects.debuff({
  OnStartTurn = function(_, owner) Effects.sting(owner, 0.03, ELEMENT_FIRE) end,
})
