return require("Shared/Spells.lua").cast(function(spell)
  TRANSFORM_GEMS(RANDOM_GEM_IDS_IN_FILTER(1, TARGET_ALL_GEMS_EXCLUDING_ULTIMATE), 101, false, 0)
end)
