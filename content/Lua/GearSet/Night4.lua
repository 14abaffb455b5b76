-- 4 pieces: the first spell of a fight comes sooner. The rarer its pieces, the more.
local Gear = require("Shared/Gear.lua")

return {
  OnEnemyEntered = function(_, owner, _, _, _, rarity) Gear.giveMana(owner, 8 + 2 * rarity) end,
}
