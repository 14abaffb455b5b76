-- One gem in eight is a lamp. Whoever presses it blows it out; what is round it burns with it, for nothing.
local Rules = require("Shared/Rules.lua")

local game = Rules.new()
local createGem = game.CreateGem
local onMatchesResolved = game.OnMatchesResolved

-- The first board has its colours already, so there only red gems can be lamps. What follows a burnt gem is none, or there would
-- be no end of lamps.
local function isLamp(gemType, isFirst)
  if isFirst then return gemType == GEM_RED and RANDOM_VALUE() < 0.7 end
  return gemType == -1 and not game.isBurning and RANDOM_VALUE() < 0.125
end

function game.CreateGem(self, x, y, gemType, level, multiplier, isFirst)
  if isLamp(gemType, isFirst) then gemType = Rules.LAMP end
  return createGem(self, x, y, gemType, level, multiplier)
end

function game.CanGemActivate(_, gem)
  return gem.Type == Rules.LAMP and not GEM_LOCKED_BY_ID(gem.Id)
end

function game.OnGemActivated(_, gem)
  game.isBurning = true
  local burnt = { gem.Id }
  for _, id in ipairs(SURROUNDING_GEM_IDS_BY_ID(gem.Id)) do table.insert(burnt, id) end
  EXPLODE_GEMS(ACTIVE_CHARACTER_ID(), burnt, 0, { gem.Id })
end

function game.OnMatchesResolved()
  game.isBurning = false
  onMatchesResolved()
end

return game
