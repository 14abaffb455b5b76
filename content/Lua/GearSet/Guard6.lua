local Gear = require("Shared/Gear.lua")

-- 6 pieces: armour on every second turn.
return {
  OnStartTurn = function(_, owner) Gear.guard(owner, 0.05) end,
}
