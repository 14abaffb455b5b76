local Moves = require("Shared/Moves.lua")

return require("Shared/Spells.lua").cast(function(spell)
  Moves.give(spell.caster, 2 * spell.charges)
end)
