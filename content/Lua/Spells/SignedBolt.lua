return require("Shared/Spells.lua").cast(function(spell)
  spell:strike()
end)
