-- Casts when it can and strikes every turn.
return require("Shared/Brains.lua").new(function() return true end, DO_WEAPON_ATTACK)
