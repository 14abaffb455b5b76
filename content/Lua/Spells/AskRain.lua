return require("Shared/Spells.lua").cast(function(spell)
  spell:heal()
  CREATE_GEMS(4, GEM_GREEN, TARGET_GREEN_GEMS, 1)
end)
