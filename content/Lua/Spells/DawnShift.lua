return require("Shared/Spells.lua").cast(function(spell)
  TRANSFORM_GEMS(ALL_GEM_IDS_IN_FILTER(TARGET_PURPLE_GEMS), GEM_RED, true, 0)
end)
