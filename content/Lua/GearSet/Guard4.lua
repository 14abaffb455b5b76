local Gear = require("Shared/Gear.lua")

-- 4 pieces: armour on every second turn.
return {
  OnStartTurn = function(_, owner) Gear.guard(owner, 0.03) end,
}
