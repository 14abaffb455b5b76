-- The signs by which enemies show what they will do in their next turn. An answer takes one stack away, and the last one
-- ends the plan. Automatic players read the colour that helps, Answer, or the one that harms, Mistake, and how many gems help,
-- AnswerSize.

local Answers = require("Shared/Answers.lua")
local Effects = require("Shared/Effects.lua")
local Threats = require("Shared/Threats.lua")

local Signs = {}

-- A sign that stays until its turn comes: what it does depends on the board by then.
function Signs.board(name, color)
  return Effects.buff({
    Answer = color,
    GetDisplayValueForStatusEffectStacks = function(_, stacks)
      return { tostring(Threats.tell(name, CURRENT_ENEMY_ID(), PLAYER_ID(), stacks)) }
    end,
    GetStackBehaviour = function() return STACK_BEHAVIOUR_ADD_STACK_NO_DURATION end,
    OnApplyStatusEffect = function()
      if color then Answers.open(color) end
    end,
  })
end

-- Several answers of one moment are on their way before the first has gone.
local function answer(self, owner, name)
  if GET_STATUS_EFFECT_STACK_COUNT(owner, name) <= (self.underWay or 0) then return end
  self.underWay = (self.underWay or 0) + 1
  REDUCE_STATUS_EFFECT(owner, name, 1)
end

local function answered(name, size, color)
  local sign = Signs.board(name, color)
  -- Nothing takes a stack from who has died of the answer.
  function sign.OnApplyStatusEffect(self)
    self.underWay = 0
    Answers.bring(size, color)
  end
  function sign.OnRemoveStatusEffect(self, _, removed) self.underWay = math.max(0, (self.underWay or 0) - removed) end
  return sign
end

-- Answered by matches of a colour.
function Signs.match(name, color)
  local sign = answered(name, 3, color)
  function sign.OnOpponentMatchGems(self, owner, _, matched)
    if matched == color then answer(self, owner, name) end
  end
  return sign
end

-- Answered by matches of many gems.
function Signs.large(name, least)
  local sign = answered(name, least)
  sign.AnswerSize = least
  function sign.OnOpponentMatchGems(self, owner, _, _, size)
    if size >= least then answer(self, owner, name) end
  end
  return sign
end

-- Answered by spells that hurt, and by matches of four for those who have none ready.
function Signs.spell(name)
  local sign = Signs.large(name, 4)
  function sign.OnPostTakeDamage(self, owner, _, _, _, _, damage)
    if damage[1].Source == DAMAGE_SOURCE_SPELL then answer(self, owner, name) end
  end
  return sign
end

return Signs
