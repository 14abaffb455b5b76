local Gear = require("Shared/Gear.lua")

-- 6 pieces: armour on every second turn. The rarer its pieces, the more.
return {
  OnStartTurn = function(_, owner, _, rarity) Gear.guard(owner, 0.05 + 0.005 * rarity) end,
}
