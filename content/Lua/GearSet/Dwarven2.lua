-- 2 pieces: big gems are worth mana. With each rarity one part of the set gives one more, since one more in each would be too much.
local Gear = require("Shared/Gear.lua")

local byRarity = { 1, 2, 2, 2, 3, 3 }

return {
  OnCreateBigGem = function(_, owner, _, _, _, rarity) Gear.giveMana(owner, byRarity[rarity + 1]) end,
}
