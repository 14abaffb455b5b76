local Gear = require("Shared/Gear.lua")

-- 2 pieces: armour on every second turn.
return {
  OnStartTurn = function(_, owner)
    Gear.guard(owner, 0.02)
    Gear.changeGuard(owner)
  end,
}
