-- 4 pieces: big gems are worth more mana.
local Gear = require("Shared/Gear.lua")

local byRarity = { 1, 1, 2, 2, 2, 3 }

return {
  OnCreateBigGem = function(_, owner, _, _, _, rarity) Gear.giveMana(owner, byRarity[rarity + 1]) end,
}
