-- A cast spell leaves some mana behind for the others.
local Gear = require("Shared/Gear.lua")

return {
  OnCastSpell = function(_, owner, _, _, _, rarity) Gear.giveMana(owner, 1 + rarity) end,
}
