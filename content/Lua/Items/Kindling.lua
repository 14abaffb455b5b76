-- Begins every fight with some mana.
local Gear = require("Shared/Gear.lua")

return {
  OnEnemyEntered = function(_, owner, _, _, _, rarity) Gear.giveMana(owner, 8 + 4 * rarity) end,
}
