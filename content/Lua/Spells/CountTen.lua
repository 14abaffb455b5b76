return require("Shared/Spells.lua").cast(function(spell)
  spell:gain("Rage", 3)
end)
