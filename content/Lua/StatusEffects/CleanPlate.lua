local Effects = require("Shared/Effects.lua")

local function commonest()
  local best, count = GEM_BLUE, 0
  for color = GEM_BLUE, GEM_PURPLE do
    local found = COUNT_GEMS_OF_COLOR(color)
    if found > count then best, count = color, found end
  end
  return best, count
end

-- Dinner.
return Effects.buff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_IGNORE end,
  OnStartTurn = function(_, owner)
    local color, count = commonest()
    DESTROY_GEMS(owner, RANDOM_GEM_IDS_OF_COLOR(count, color, true, true), 0)
    HEAL(owner, owner, ROUND(MAX_LIFE(owner) * 0.003 * count))
  end,
})
