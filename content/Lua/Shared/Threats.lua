-- What a plan takes when its turn comes, in hundredths of the foe's life. Enemies strike by it, and their signs tell it.

local Threats = {}

-- For each stack of the sign.
local blows = {
  BellRope = 14, Counting = 8, Curtsy = 25, DeepBreath = 18, DrawnBow = 36, FinalNotice = 5, FullCup = 18, GuestList = 13,
  HighNote = 27, Hissing = 8, HotSoup = 32, LiftedFoot = 28, LitWick = 28, Pawing = 12, RaisedLantern = 36, RaisedShield = 20,
  Stitches = 11, TakingRoot = 30, Vespers = 15, Vow = 32, Windup = 36, WrongName = 18,
}

-- For each gem of a colour that is left on the board.
local harvests = {
  Crackling = { 4, GEM_BLUE }, DustSheet = { 3, GEM_PURPLE }, LongFingers = { 3, GEM_RED }, OpenMouth = { 3, GEM_YELLOW },
  Overgrowth = { 3, GEM_GREEN }, RaisedToll = { 3, GEM_YELLOW },
}

-- Nothing for a plan that looks at other things.
function Threats.of(sign, stacks)
  local harvest = harvests[sign]
  if harvest then return harvest[1] * COUNT_GEMS_OF_COLOR(harvest[2]) end
  return blows[sign] and blows[sign] * stacks
end

return Threats
