-- Gems that are large already would shrink.
local SMALL_GREEN = TARGET_GREEN_GEMS + TARGET_ALL_SMALL_GEMS - TARGET_ALL_GEMS_EXCLUDING_ULTIMATE

return require("Shared/Spells.lua").cast(function(spell)
  spell:heal()
  CREATE_GEMS(math.min(4, COUNT_GEMS_IN_FILTER(SMALL_GREEN)), GEM_GREEN, TARGET_GREEN_GEMS, 1)
end)
