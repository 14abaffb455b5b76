-- How enemies play. A brain's turn comes in steps: each returns false while there is more to do, and the turn ends by
-- itself when the moves are used up.

local Threats = require("Shared/Threats.lua")

local Brains = {}

-- The place of the first spell that is ready and that the enemy wants to cast now, from 1.
function Brains.readySpell(me, wants)
  for i, charges in ipairs(GET_SPELL_MANA_VALUES(me)) do
    if charges >= 1 and wants(i, charges) then return i end
  end
end

-- How many spells a hero holds back. One that finds nothing to act on is none of them.
function Brains.countHeldBack(hero)
  local count = 0
  for i, charges in ipairs(GET_SPELL_MANA_VALUES(hero)) do
    if charges >= 1 and CAN_CAST_SPELL(hero, i, CURRENT_OPPONENT_ID(hero)) then count = count + 1 end
  end
  return count
end

function Brains.lifeShare(id)
  return CURRENT_LIFE(id) / MAX_LIFE(id)
end

function Brains.heal(me, percent)
  HEAL(me, me, ROUND(MAX_LIFE(me) * percent / 100))
end

-- A brain that casts one spell a turn, matches as long as it can, and then strikes.
function Brains.new(wants, strike)
  local brain = {}

  function brain.OnDoTurn(self, me, foe)
    -- Behind one that finds nothing to act on, another may be ready.
    local function cast(i, charges) return wants(me, foe, i, charges) and TRY_CAST_SPELL(me, i, foe, {}) end
    if not self.hasCast and Brains.readySpell(me, cast) then self.hasCast = true else DO_MATCH(me) end
    return false
  end

  function brain.OnPostDoTurn(self, me, foe)
    self.hasCast = false
    -- A spell may have been enough.
    if CURRENT_LIFE(foe) > 0 and not HAS_STATUS_EFFECT(me, "Stun") then strike(me, foe) end
  end

  return brain
end

-- Spells that wait until an announced blow has come: they would change it, or take what its answer has just saved.
local waiting = { Counting = "Spells/SlantRay.lua", DeepBreath = "Spells/CountTen.lua", RaisedToll = "Spells/SignedBolt.lua" }

-- Who is stunned can't answer a sign. Whoever lives for many turns casts this only if there will be none in the next one.
local stunning = "Spells/StillWater.lua"

-- A brain that shows a sign of what it is up to. Unless the foe has an answer, which takes the sign away, it does so in its
-- next turn, as hard as the sign says. The sign's stacks tell how much of the plan is left.
-- act: what it does besides striking, which it has to do itself; it tells whether the foe has done all that can be done against it.
-- stacks: a number, or a function that counts them at the foe.
function Brains.plan(sign, act, stacks, prepare)
  Threats.expect(sign)
  local count = type(stacks) == "function" and stacks or function() return stacks or 1 end
  local late = waiting[sign]
  local function wants(me, _, index)
    local spell, isAnnounced = GET_SPELL_DATA_AT_INDEX(me, index - 1).LuaFileBaseAddress, HAS_STATUS_EFFECT(me, sign)
    return (spell ~= late or not isAnnounced) and (spell ~= stunning or isAnnounced or not HAS_CHARACTER_TAG(me, "Patient"))
  end
  return Brains.new(wants, function(me, foe)
    local left = GET_STATUS_EFFECT_STACK_COUNT(me, sign)
    if left > 0 then
      local function strike() Threats.strike(sign, me, foe, left) end
      local isAnswered = (act or strike)(me, foe, strike)
      -- Whoever loses is reminded of the last sign that has gone without an answer.
      if isAnswered then REDUCE_STATUS_EFFECT(me, sign, left) else REMOVE_STATUS_EFFECT(me, sign) end
    else
      (prepare or DO_WEAPON_ATTACK)(me, foe)
      CAUSE_STATUS_EFFECT_NO_CLEANSE(me, sign, -1, me, count(foe))
    end
  end)
end

local function isAngry(me)
  return Brains.lifeShare(me) < 0.5 and not HAS_STATUS_EFFECT(me, "Stun")
end

-- A boss grows angrier with each turn that it ends below half its life.
function Brains.angry(brain)
  local finish = brain.OnPostDoTurn

  function brain.OnPostDoTurn(self, me, foe)
    finish(self, me, foe)
    if isAngry(me) and GET_STATUS_EFFECT_STACK_COUNT(me, "Fury") < 5 then
      CAUSE_STATUS_EFFECT_NO_CLEANSE(me, "Fury", -1, me, 1)
    end
  end

  return brain
end

-- Once, below half its life, it fills the board with a colour, and has its next plan at once. Whoever lives for many turns waits with
-- that for a foe who is stunned.
function Brains.boss(sign, act, stacks, color)
  local brain = Brains.plan(sign, act, stacks)
  local finish = brain.OnPostDoTurn

  function brain.OnPostDoTurn(self, me, foe)
    local isFirst, strikes = isAngry(me) and not HAS_STATUS_EFFECT(me, "Fury"), HAS_STATUS_EFFECT(me, sign)
    -- Before there is a sign, which makes sure that the board has an answer.
    if isFirst then
      SET_ANIMATION_TRIGGER(me, "Spell")
      TRANSFORM_GEMS(RANDOM_GEM_IDS_NOT_OF_COLOR(5, color, true, true), color, true, 0)
    end
    finish(self, me, foe)
    if isFirst and strikes and not (HAS_STATUS_EFFECT(foe, "Stun") and HAS_CHARACTER_TAG(me, "Patient")) then
      CAUSE_STATUS_EFFECT_NO_CLEANSE(me, sign, -1, me, stacks or 1)
    end
  end

  return Brains.angry(brain)
end

return Brains
