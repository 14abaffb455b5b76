return require("Shared/Spells.lua").cast(function(spell)
  local gems = ALL_GEM_IDS_IN_FILTER(TARGET_PURPLE_GEMS)
  -- A strong one takes others, too.
  spell:add(gems, spell:count(#gems) - #gems, TARGET_BLUE_GEMS + TARGET_GREEN_GEMS + TARGET_YELLOW_GEMS)
  TRANSFORM_GEMS(gems, GEM_RED, true, 0)
end, function()
  return COUNT_GEMS_IN_FILTER(TARGET_PURPLE_GEMS) > 0
end)
