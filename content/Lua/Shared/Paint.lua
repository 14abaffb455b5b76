-- Battles where the paint of some colours has run out: only others fall. Spells still bring what they promise.
local Rules = require("Shared/Rules.lua")

local Paint = {}

-- The colours that are left. What lies on the table at the beginning stays.
function Paint.only(left)
  local game = Rules.new()
  local createGem = game.CreateGem

  function game.CreateGem(self, x, y, gemType, level, multiplier, isFirst)
    if isFirst or gemType ~= -1 then return createGem(self, x, y, gemType, level, multiplier, isFirst) end
    local color = left[math.min(#left, math.floor(RANDOM_VALUE() * #left) + 1)]
    return NEW_GEM_DATA(color, color, level, x, y, multiplier)
  end

  return game
end

return Paint
