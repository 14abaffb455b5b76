local Effects = require("Shared/Effects.lua")

-- A sign only: the move has been given already. It goes when the turn that it promises begins.
return Effects.buff({
  OnStartTurn = function(_, owner) REMOVE_STATUS_EFFECT(owner, "HeroicEffort") end,
})
