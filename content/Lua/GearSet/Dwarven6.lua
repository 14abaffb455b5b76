-- 6 pieces: big gems are worth more mana.
local Gear = require("Shared/Gear.lua")

return {
  OnCreateBigGem = function(_, owner) Gear.giveMana(owner, 3) end,
}
