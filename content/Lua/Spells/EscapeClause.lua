local Moves = require("Shared/Moves.lua")

return require("Shared/Spells.lua").cast(function(spell)
  Moves.give(spell.caster, spell.charges)
  spell:gain("Ward", 1)
end)
