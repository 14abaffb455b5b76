local Gear = require("Shared/Gear.lua")

-- 2 pieces: armour on every second turn. The rarer its pieces, the more.
return {
  OnStartTurn = function(_, owner, _, rarity)
    Gear.guard(owner, 0.02 + 0.005 * rarity)
    Gear.changeGuard(owner)
  end,
}
