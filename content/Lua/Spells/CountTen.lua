return require("Shared/Spells.lua").cast(function(spell)
  spell:gain("Rage", spell:count(3))
end)
