-- 4 pieces: big gems are worth more mana. It grows by the first two pieces alone, since one more in each place would be too much.
local Gear = require("Shared/Gear.lua")

return {
  OnCreateBigGem = function(_, owner) Gear.giveMana(owner, 1) end,
}
