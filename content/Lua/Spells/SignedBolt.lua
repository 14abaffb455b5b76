return require("Shared/Spells.lua").cast(function(spell)
  spell:strike(1, DAMAGE_TYPE_TRUE)
end)
