return require("Shared/Spells.lua").cast(function(spell)
  spell:gain("Thorns", 3)
end)
