-- How enemies play. A brain's turn comes in steps: each returns false while there is more to do, and the turn ends by
-- itself when the moves are used up.

local Brains = {}

-- The place of the first spell that is ready and that the enemy wants to cast now, from 1.
function Brains.readySpell(me, foe, wants)
  for i, charges in ipairs(GET_SPELL_MANA_VALUES(me)) do
    if charges >= 1 and (not wants or wants(i, charges)) then return i end
  end
end

function Brains.lifeShare(id)
  return CURRENT_LIFE(id) / MAX_LIFE(id)
end

-- A brain that casts what it wants, matches as long as it can, and then strikes.
function Brains.new(wants, strike)
  local brain = {}

  function brain.OnDoTurn(_, me, foe)
    local spell = Brains.readySpell(me, foe, function(i, charges) return wants(me, foe, i, charges) end)
    if not (spell and TRY_CAST_SPELL(me, spell, foe, {})) then DO_MATCH(me) end
    return false
  end

  function brain.OnPostDoTurn(_, me, foe)
    if not HAS_STATUS_EFFECT(me, "Stun") then strike(me, foe) end
  end

  return brain
end

return Brains
