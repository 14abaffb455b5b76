-- Rime settles on a hero who holds a ready spell back, and melts once nothing is ready. When its time is almost up, what is still
-- unused loses a quarter of its mana.

local Brains = require("Shared/Brains.lua")

local function melt(foe)
  if GET_STATUS_EFFECT_TURNS_REMAINING(foe, "Rime") > 0 then REMOVE_STATUS_EFFECT(foe, "Rime") end
end

return {
  OnStartTurn = function(_, me)
    local foe = CURRENT_OPPONENT_ID(me)
    if Brains.countHeldBack(foe) == 0 then return melt(foe) end
    if not HAS_STATUS_EFFECT(foe, "Rime") then
      -- Else a spell that cleanses could take it away in the moment in which its cast melts it.
      CAUSE_STATUS_EFFECT_NO_CLEANSE(foe, "Rime", 3, me, 1)
    elseif GET_STATUS_EFFECT_TURNS_REMAINING(foe, "Rime") == 1 then
      MANA_DRAIN_BY_PERCENTAGE(foe, 0.25)
    else
      return
    end
    CHARACTER_PASSIVE_ACTIVATED_ENEMY(me)
  end,

  -- What its mana fills again by the end of the turn has not been held back.
  OnEnemyCastSpell = function(_, me)
    local foe = CURRENT_OPPONENT_ID(me)
    if Brains.countHeldBack(foe) == 0 then melt(foe) end
  end,
}
