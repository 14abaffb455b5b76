local Effects = require("Shared/Effects.lua")

-- Gems that are large already would shrink.
local SMALL_GREEN = TARGET_GREEN_GEMS + TARGET_ALL_SMALL_GEMS - TARGET_ALL_GEMS_EXCLUDING_ULTIMATE

-- What grows belongs to whoever harvests it.
return Effects.buff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_IGNORE end,
  OnStartTurn = function()
    ADD_BIG_GEM_LEVELS(1, TARGET_ALL_BIG_GEMS)
    if COUNT_GEMS_IN_FILTER(SMALL_GREEN) > 0 then CREATE_GEMS(1, GEM_GREEN, TARGET_GREEN_GEMS, 1) end
  end,
})
