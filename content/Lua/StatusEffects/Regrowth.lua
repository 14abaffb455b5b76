local Effects = require("Shared/Effects.lua")

return Effects.buff({
  OnStartTurn = function(_, owner) HEAL(owner, owner, ROUND(MAX_LIFE(owner) * 0.05)) end,
})
