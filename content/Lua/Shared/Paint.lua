-- Battles where the paint of some colours has run out: others fall in their place.
local Rules = require("Shared/Rules.lua")

local Paint = {}

-- The colours that are left. What lies on the table at the beginning stays.
function Paint.only(left)
  local game = Rules.new()
  local createGem, isLeft = game.CreateGem, {}
  for _, color in ipairs(left) do isLeft[color] = true end

  function game.CreateGem(self, x, y, gemType, level, multiplier, isFirst)
    local isFaded = gemType >= GEM_BLUE and gemType <= GEM_PURPLE and not isLeft[gemType]
    if not isFirst and (gemType == -1 or isFaded) then
      gemType = left[math.min(#left, math.floor(RANDOM_VALUE() * #left) + 1)]
      return NEW_GEM_DATA(gemType, gemType, level, x, y, multiplier)
    end
    return createGem(self, x, y, gemType, level, multiplier, isFirst)
  end

  return game
end

return Paint
