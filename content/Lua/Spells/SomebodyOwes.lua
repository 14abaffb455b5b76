local Gear = require("Shared/Gear.lua")

return require("Shared/Spells.lua").cast(function(spell)
  MANA_DRAIN_BY_PERCENTAGE(spell.target, 0.25)
  Gear.giveMana(spell.caster, 10 * spell.charges)
  spell:leave("Weak", 2)
end)
