-- Casts at the right moment: a spell that heals or guards when hurt, any other when the foe's guard is down.
local Brains = require("Shared/Brains.lua")

return Brains.new(
  function(me, foe, index)
    local spell = GET_SPELL_DATA_AT_INDEX(me, index - 1)
    if spell.BaseDamageMultiplier == 0 then return Brains.lifeShare(me) < 0.8 end
    return CURRENT_ARMOR(foe) + CURRENT_RESISTANCE(foe) < MAX_LIFE(foe) * 0.4 or Brains.lifeShare(foe) < 0.5
  end,
  DO_WEAPON_ATTACK)
