local Gear = require("Shared/Gear.lua")

-- 4 pieces: armour on every second turn. The rarer its pieces, the more.
return {
  OnStartTurn = function(_, owner, _, rarity) Gear.guard(owner, 0.03 + 0.005 * rarity) end,
}
