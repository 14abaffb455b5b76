-- 2 pieces: big gems are worth mana. The rarer its pieces, the more.
local Gear = require("Shared/Gear.lua")

return {
  OnCreateBigGem = function(_, owner, _, _, _, rarity) Gear.giveMana(owner, 1 + rarity) end,
}
