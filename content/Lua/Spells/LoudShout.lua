return require("Shared/Spells.lua").cast(function(spell)
  spell:strike()
  SHUFFLE_BOARD()
end)
