return require("Shared/Spells.lua").cast(function(spell)
  spell:strike()
  spell:strike()
end)
