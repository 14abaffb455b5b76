local Moves = require("Shared/Moves.lua")

return require("Shared/Spells.lua").cast(function(spell)
  Moves.give(spell.caster, spell:count(spell.charges))
  spell:gain("Ward", spell:count(1))
end)
