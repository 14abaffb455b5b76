local Moves = require("Shared/Moves.lua")

return require("Shared/Spells.lua").cast(function(spell)
  Moves.give(spell.caster, spell:count(2 * spell.charges))
end)
