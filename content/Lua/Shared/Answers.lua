-- Signs that are answered by a match bring two gems for it, or three for a large one, so that there is one to be made.

local Answers = {}

-- What a match of that size lacks is one move into the gap at 2, 0.
local shapes = {
  [3] = { { { 0, 0 }, { 1, 0 }, { 3, 0 } } },
  [4] = { { { 0, 0 }, { 1, 0 }, { 3, 0 }, { 2, 1 } } },
  [5] = { { { 0, 0 }, { 1, 0 }, { 3, 0 }, { 4, 0 }, { 2, 1 } }, { { 0, 0 }, { 1, 0 }, { 2, 1 }, { 2, 2 }, { 3, 0 } } },
}

-- The colours of the gems that lie still: what is above matched ones will fall.
local function readStill()
  local width, height = BOARD_DIMENSIONS()
  local board = {}
  for x = 0, width - 1 do
    board[x] = {}
    for y = 0, height - 1 do
      if GEM_LOCKED_BY_ID(GEM_ID(x, y)) then break end
      board[x][y] = GEM_COLOR(x, y)
    end
  end
  return board
end

local function colorAt(board, x, y)
  return board[x] and board[x][y]
end

local function isInMatch(board, x, y)
  local function run(stepX, stepY)
    local length = 0
    while colorAt(board, x + (length + 1) * stepX, y + (length + 1) * stepY) == board[x][y] do length = length + 1 end
    return length
  end
  return run(1, 0) + run(-1, 0) >= 2 or run(0, 1) + run(0, -1) >= 2
end

-- The gems that a shape from this cell on lacks; none when it lacks more or less of them, or would match at once.
local function findMissing(board, shape, lacks, color, x, y, isUpright, side)
  local missing = {}
  for _, offset in ipairs(shape) do
    local along, beside = offset[1], offset[2] * side
    local cellX, cellY = x + (isUpright and beside or along), y + (isUpright and along or beside)
    local found = colorAt(board, cellX, cellY)
    if not found or found ~= color and #missing == lacks then return end
    if found ~= color then missing[#missing + 1] = { cellX, cellY, found } end
  end
  if #missing < lacks then return end
  local matches, gems = false, {}
  for _, cell in ipairs(missing) do board[cell[1]][cell[2]] = color end
  for i, cell in ipairs(missing) do
    matches = matches or isInMatch(board, cell[1], cell[2])
    gems[i] = GEM_ID(cell[1], cell[2])
  end
  for _, cell in ipairs(missing) do board[cell[1]][cell[2]] = cell[3] end
  return not matches and gems or nil
end

-- color: the one that helps; none when any does. lacks: how many gems may be brought; two if nothing else is said.
function Answers.bring(size, color, lacks)
  local board, places = readStill(), {}
  local function look(shape, wanted, x, y)
    for _, side in ipairs({ 1, -1 }) do
      for _, isUpright in ipairs({ false, true }) do
        local gems = findMissing(board, shape, lacks or 2, wanted, x, y, isUpright, side)
        if gems then places[#places + 1] = { gems, wanted } end
      end
    end
  end
  for x = 0, #board do
    for y = 0, #board[x] do
      for wanted = color or GEM_BLUE, color or GEM_POWER do
        for _, shape in ipairs(shapes[size]) do look(shape, wanted, x, y) end
      end
    end
  end
  local place = places[math.max(1, math.ceil(RANDOM_VALUE() * #places))]
  if place then
    TRANSFORM_GEMS(place[1], place[2], true, 0)
  elseif lacks == 1 then
    Answers.bring(size, color)
  elseif not color and not lacks then
    Answers.bring(size, color, 3)
  elseif color then
    TRANSFORM_GEMS(RANDOM_GEM_IDS_NOT_OF_COLOR(2, color, false, false), color, true, 0)
  end
end

-- Whether a gem of the colour would make a match by moving into this cell.
local function isGap(board, color, x, y)
  local other = board[x][y]
  if not other or other == color then return false end
  for fromX = x - 1, x + 1 do
    for fromY = y - 1, y + 1 do
      if colorAt(board, fromX, fromY) == color then
        board[x][y], board[fromX][fromY] = color, other
        local found = isInMatch(board, x, y)
        board[x][y], board[fromX][fromY] = other, color
        if found then return true end
      end
    end
  end
  return false
end

-- Brings one gem when no match of a colour can be made.
function Answers.open(color)
  local board = readStill()
  for x = 0, #board do
    for y = 0, #board[x] do
      if isGap(board, color, x, y) then return end
    end
  end
  Answers.bring(3, color, 1)
end

return Answers
