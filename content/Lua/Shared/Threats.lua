-- What enemies announce, in hundredths of the foe's life: their turns strike by it, and their signs tell what it would take now.

local Elites = require("Shared/Elites.lua")

local Threats = {}

-- A share is a number, or depends on both sides.
local function shareOf(share, me, foe)
  return type(share) == "function" and share(me, foe) or share
end

local function eachGem(percent, color)
  return function(me, foe) return shareOf(percent, me, foe) * COUNT_GEMS_OF_COLOR(color) end
end

-- He only dares in armour.
local function inArmour(me)
  return CURRENT_ARMOR(me) > 0 and 36 or 0
end

-- Beginners learn their signs by light blows, and by the first pig what they are for. Each further pair is a level and what the
-- blow takes from then on.
local function grown(percent, ...)
  local steps = { ... }
  return function(me)
    local now = percent
    for _, step in ipairs(steps) do
      if GET_CHARACTER_LEVEL(me) >= step[1] then now = step[2] end
    end
    return now
  end
end

-- By hand, for each stack of the sign.
local blows = {
  CastOff = 17, Counting = eachGem(grown(2, { 9, 3 }), GEM_YELLOW), Curtsy = 20, FinalNotice = grown(5, { 2, 10 }, { 9, 16 }),
  FullCup = grown(12, { 4, 15 }), Hissing = 8, LiftedFoot = 30, LongFingers = eachGem(3, GEM_RED), Pawing = grown(33, { 4, 26 }),
  RaisedShield = 17, Stitches = 11, TakingRoot = 24, Windup = inArmour, WrongName = 18,
}

-- From afar, for each stack of the sign.
local shots = { DrawnBow = 30 }

-- By magic, for each stack of the sign.
local spells = {
  BellRope = 11, Crackling = eachGem(4, GEM_BLUE), DeepBreath = 20, DustSheet = eachGem(3, GEM_PURPLE), GuestList = 16,
  HighNote = 22, HotSoup = 24, LitWick = 22, OpenMouth = eachGem(3, GEM_YELLOW), Overgrowth = eachGem(2.2, GEM_GREEN),
  RaisedLantern = 30, RaisedToll = eachGem(3.5, GEM_YELLOW), RisingTide = 12, Vespers = 20, Vow = 28,
}

function Threats.isSign(effect)
  return (blows[effect] or shots[effect] or spells[effect]) ~= nil
end

-- For who plans by the sign: a fight is a bad place to find that it has no blow.
function Threats.expect(sign)
  if not Threats.isSign(sign) then error("Shared/Threats.lua has no blow for " .. sign, 0) end
end

-- Whoever lives for many turns announces many blows, and all the smaller ones. Three bells at a time ring softly. A hedge is only
-- cut if that is worth the stings.
local patience = { DeepBreath = 0.65, GuestList = 0.65, Overgrowth = 0.65, Vespers = 0.25 }

local function growth(me, sign)
  -- Who is varnished keeps up already.
  if HAS_STATUS_EFFECT(me, "Varnish") then return 1 end
  -- After the story heroes wear so much that only harder blows are worth an answer.
  local late = 1 + 0.06 * math.min(13, math.max(0, GET_CHARACTER_LEVEL(me) - 25))
  return HAS_CHARACTER_TAG(me, "Patient") and (patience[sign] or 0.5) * late or late
end

local function hit(deal, sign, me, foe, stacks)
  local share = blows[sign] or shots[sign] or spells[sign]
  local amount = ROUND(MAX_LIFE(foe) * shareOf(share, me, foe) * stacks * growth(me, sign) / 100)
  if spells[sign] then
    local magic = Elites.mark(me, DAMAGE_TYPE_ELEMENTAL)
    return deal(me, foe, amount, magic, ELEMENTAL_AFFINITY_TYPE(me), false, DAMAGE_SOURCE_SPELL)
  end
  local kind = shots[sign] and DAMAGE_TYPE_PHYSICAL_MISSILE or DAMAGE_TYPE_PHYSICAL_MELEE
  return deal(me, foe, amount, Elites.mark(me, kind), ELEMENT_NONE, false, DAMAGE_SOURCE_WEAPONATTACK)
end

function Threats.strike(sign, me, foe, stacks)
  if spells[sign] then SET_ANIMATION_TRIGGER(me, "Spell") end
  hit(DEAL_DAMAGE, sign, me, foe, stacks)
end

-- With all that makes either side stronger or weaker now. Armour stands before life, and luck may still block it.
function Threats.tell(sign, me, foe, stacks)
  return ROUND(100 * hit(EXPECTED_DAMAGE, sign, me, foe, stacks) / MAX_LIFE(foe))
end

return Threats
