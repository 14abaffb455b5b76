-- The rules of a battle beyond the board's own: special gems, the reward for great efforts, and what holds in this battle only.

local Elites = require("Shared/Elites.lua")
local Gear = require("Shared/Gear.lua")
local Moves = require("Shared/Moves.lua")

local LAMP, BOX, EDGE = 100, 101, 102

-- Special gems match like gems of a colour.
local colors = { [LAMP] = GEM_RED, [BOX] = GEM_YELLOW, [EDGE] = GEM_PURPLE }

local function impose(who, effect, stacks)
  if effect and not HAS_STATUS_EFFECT(who, effect) then CAUSE_STATUS_EFFECT_NO_CLEANSE(who, effect, -1, who, stacks or 1) end
end

local Rules = { LAMP = LAMP }

-- The status effects that the hero and each foe fight with, and how many stacks the hero's begins with.
function Rules.new(ofHero, ofFoes, stacks)
  local game = {}

  function game.CreateGem(_, x, y, gemType, level, multiplier)
    local color = colors[gemType]
    if color then return NEW_GEM_DATA(color, gemType, level, x, y, multiplier) end
  end

  function game.OnGemDestroyed(_, gem)
    local active, opponent = ACTIVE_CHARACTER_ID(), ACTIVE_OPPONENT_CHARACTER_ID()
    if gem.Type == LAMP then
      -- It burns away everything round it.
      local extra = GemDestroyedData()
      extra.ExtraDestroyedGemIds = SURROUNDING_GEM_IDS_BY_ID(gem.Id)
      extra.ExplodedGemIds = { gem.Id }
      return extra
    elseif gem.Type == BOX then
      Gear.giveMana(active, 25)
    elseif gem.Type == EDGE then
      local amount = STAT_POWER(active) * COUNT_GEMS_OF_COLOR(GEM_PURPLE) / 4
      DEAL_DAMAGE(
        active, opponent, ROUND(amount), Elites.mark(active, DAMAGE_TYPE_ELEMENTAL), ELEMENT_DARK, false, DAMAGE_SOURCE_SPELL)
    end
  end

  function game.OnHeroicEffort(_, characterId)
    Moves.give(characterId, 1)
    -- The turn that has earned it ends first, and counts besides. Of a foe it would tell players against the clock their own time.
    if IS_AP_MODE() or characterId == PLAYER_ID() then
      CAUSE_STATUS_EFFECT_NO_CLEANSE(characterId, "HeroicEffort", 2, characterId, 1)
    end
    return true
  end

  -- That a whole row stuns is a rule of every battle. Several columns of one moment cleanse once.
  function game.OnMatchColumn()
    game.hasColumn = true
  end

  function game.OnMatchesResolved()
    if not game.hasColumn then return end
    game.hasColumn = false
    local active = ACTIVE_CHARACTER_ID()
    CLEANSE(active, COUNT_STATUS_EFFECTS(active, true, true))
  end

  function game.OnEnemySpawns(_, foe)
    impose(PLAYER_ID(), ofHero, stacks)
    impose(foe, ofFoes)
  end

  return game
end

return Rules
