-- Rules that ask which colours were matched in the turn before. The rule's stacks remember them, so that players who come back find them
-- again: above the first stack, 1 to 16 stand for the colours until the owner's turn began, 32 to 512 for those since then.

local Effects = require("Shared/Effects.lua")

local Colors = {}

local SINCE = 32

local function holds(stacks, place)
  return math.floor((stacks - 1) / place) % 2 == 1
end

local function remembers(owner, name, place)
  return holds(GET_STATUS_EFFECT_STACK_COUNT(owner, name), place)
end

function Colors.new(name)
  local rule = Effects.buff({
    GetStackBehaviour = function() return STACK_BEHAVIOUR_ADD_STACK_NO_DURATION end,
    HideStackCount = function() return true end,
    GetColors = function(_, stacks)
      local colors = {}
      for color = 0, GEM_POWER - 1 do
        if holds(stacks, 2 ^ color) then colors[#colors + 1] = color end
      end
      return colors
    end,
  })

  function rule.OnStartTurn(self, owner)
    self.noted = {}
    local stacks = GET_STATUS_EFFECT_STACK_COUNT(owner, name) - 1
    local forgotten = stacks - math.floor(stacks / SINCE)
    if forgotten > 0 then REDUCE_STATUS_EFFECT(owner, name, forgotten) end
  end

  -- Whether the colour is new in this turn. Several matches of one moment come before the first is among the stacks.
  function rule.note(self, owner, color)
    self.noted = self.noted or {}
    if color == GEM_POWER or self.noted[color] or remembers(owner, name, SINCE * 2 ^ color) then return false end
    self.noted[color] = true
    CAUSE_STATUS_EFFECT_NO_CLEANSE(owner, name, -1, owner, SINCE * 2 ^ color)
    return true
  end

  function rule.isAgain(owner, color)
    return color ~= GEM_POWER and remembers(owner, name, 2 ^ color)
  end

  return rule
end

return Colors
