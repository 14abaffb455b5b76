-- 6 pieces: big gems are worth more mana.
local Gear = require("Shared/Gear.lua")

local byRarity = { 3, 3, 3, 4, 4, 4 }

return {
  OnCreateBigGem = function(_, owner, _, _, _, rarity) Gear.giveMana(owner, byRarity[rarity + 1]) end,
}
