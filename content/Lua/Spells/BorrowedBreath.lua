return require("Shared/Spells.lua").cast(function(spell)
  spell:drink(0.5)
end)
