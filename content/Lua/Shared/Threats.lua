-- What a plan takes when its turn comes, in hundredths of the foe's life. Enemies strike by it, and their signs tell it.

local Threats = {}

-- For each stack of the sign.
local blows = {
  BellRope = 10, Counting = 8, Curtsy = 8, DeepBreath = 11, DrawnBow = 18, FinalNotice = 5, FullCup = 5, GuestList = 10,
  HighNote = 14, Hissing = 8, HotSoup = 12, LiftedFoot = 15, LitWick = 16, Pawing = 12, RaisedLantern = 18, RaisedShield = 10,
  TakingRoot = 14, Vespers = 10, Vow = 10, Windup = 14, WrongName = 10,
}

-- For each gem of a colour that is left on the board.
local harvests = {
  Crackling = { 2, GEM_BLUE }, DustSheet = { 2, GEM_PURPLE }, LongFingers = { 2, GEM_RED }, OpenMouth = { 2, GEM_YELLOW },
  Overgrowth = { 3, GEM_GREEN }, RaisedToll = { 2, GEM_YELLOW },
}

-- Nothing for a plan that looks at other things.
function Threats.of(sign, stacks)
  local harvest = harvests[sign]
  if harvest then return harvest[1] * COUNT_GEMS_OF_COLOR(harvest[2]) end
  return blows[sign] and blows[sign] * stacks
end

return Threats
