-- Signs that are answered by a colour bring two gems of it, so that there is a match to be made.

local Answers = {}

-- How high gems lie still in each column: what is above matched ones will fall.
local function findStill(width, height)
  local still = {}
  for x = 0, width - 1 do
    still[x] = 0
    while still[x] < height and not GEM_LOCKED_BY_ID(GEM_ID(x, still[x])) do still[x] = still[x] + 1 end
  end
  return still
end

-- Of four cells in a line three have to be of the colour: then the last can be moved into the gap. Returns the two cells that
-- are not, where one is and nothing matches at once.
local function findMissing(color, still, x, y, stepX, stepY)
  local function has(i)
    local cellX, cellY = x + i * stepX, y + i * stepY
    return still[cellX] and cellY >= 0 and cellY < still[cellX] and GEM_COLOR(cellX, cellY) == color
  end
  if has(-1) or has(2) or has(4) then return end
  local missing = {}
  for _, i in ipairs({ 0, 1, 3 }) do
    if not has(i) then missing[#missing + 1] = GEM_ID(x + i * stepX, y + i * stepY) end
  end
  return #missing == 2 and missing
end

function Answers.bring(color)
  local width, height = BOARD_DIMENSIONS()
  local still, places = findStill(width, height), {}
  for x = 0, width - 1 do
    for y = 0, still[x] - 1 do
      if x + 3 < width and math.min(still[x + 1], still[x + 2], still[x + 3]) > y then
        places[#places + 1] = findMissing(color, still, x, y, 1, 0) or nil
      end
      if y + 3 < still[x] then places[#places + 1] = findMissing(color, still, x, y, 0, 1) or nil end
    end
  end
  local place = places[math.max(1, math.ceil(RANDOM_VALUE() * #places))]
  TRANSFORM_GEMS(place or RANDOM_GEM_IDS_NOT_OF_COLOR(2, color, false, false), color, true, 0)
end

return Answers
