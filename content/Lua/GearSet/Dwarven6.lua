-- 6 pieces: big gems are worth mana. The rarer its pieces, the more.
local Gear = require("Shared/Gear.lua")

return {
  OnCreateBigGem = function(_, owner, _, _, _, rarity) Gear.giveMana(owner, math.floor(2 + 0.4 * rarity)) end,
}
