local Gear = require("Shared/Gear.lua")

return require("Shared/Spells.lua").cast(function(spell)
  MANA_DRAIN_BY_PERCENTAGE(spell.target, 0.25 * spell:named(1000) / 1000)
  Gear.giveMana(spell.caster, spell:count(10 * spell.charges))
  spell:leave("Weak", spell:count(2))
end)
