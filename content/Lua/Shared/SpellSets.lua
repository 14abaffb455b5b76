-- What spells of one colour give each other, the first of them most. Screens tell the same numbers, out of the game's variables.

local SpellSets = {}

-- The places of the set's spells among the owner's.
local function find(owner, color, count)
  local places = {}
  for i = 0, GET_SPELL_COUNT(owner) - 1 do
    local spell = GET_SPELL_DATA_AT_INDEX(owner, i)
    if spell and spell.ManaSource == color and #places < count then places[#places + 1] = i end
  end
  return places
end

function SpellSets.new(set)
  -- With mana for each cast four cheap spells would fill each other without end.
  local hasGivenMana = false
  return {
    OnStartTurn = function() hasGivenMana = false end,
    OnQueryStatModifiers = function(_, _, stats, _, element)
      local masteries = stats.Masteries
      masteries[element + 1] = masteries[element + 1] + set.mastery
      stats.Masteries = masteries
      return stats
    end,
    OnStartBattle = function(_, owner, _, _, _, _, element)
      GIVE_MANA_PER_SPELL(owner, find(owner, element, #set.mana), set.mana)
    end,
    OnCastSpell = function(_, owner, _, index, color, _, element)
      if color ~= element then return end
      if not hasGivenMana then GIVE_MANA(owner, color, set.manaPerTurn) end
      hasGivenMana = true
      local foe = CURRENT_OPPONENT_ID(owner)
      for i, place in ipairs(find(owner, color, #set.damage)) do
        if place == index and CURRENT_LIFE(foe) > 0 then
          -- A share of the spell's own, which is nothing for those that don't hurt.
          local whole = WITH_STRENGTH(owner, SPELL_DAMAGE(owner, foe, GET_SPELL_DATA_AT_INDEX(owner, index)))
          local amount = ROUND(whole * set.damage[i] / 100)
          if amount > 0 then DEAL_DAMAGE(owner, foe, amount, DAMAGE_TYPE_ELEMENTAL, element, false, DAMAGE_SOURCE_STATUSEFFECT) end
        end
      end
    end,
  }
end

return SpellSets
