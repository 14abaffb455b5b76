-- Casts at the right moment: a spell that heals or guards when hurt, any other when the foe's guard is down.
local Brains = require("Shared/Brains.lua")
local Gear = require("Shared/Gear.lua")

-- Late heroes cast in nearly every turn. With two spells of its own it would do so in every third.
local function strike(me, foe)
  DO_WEAPON_ATTACK(me, foe)
  Gear.giveMana(me, ROUND(1.2 * math.max(0, GET_CHARACTER_LEVEL(me) - 20)))
end

return Brains.new(
  function(me, foe, index)
    local spell = GET_SPELL_DATA_AT_INDEX(me, index - 1)
    if spell.IsForCaster then return Brains.lifeShare(me) < 0.8 end
    return CURRENT_ARMOR(foe) + CURRENT_RESISTANCE(foe) < MAX_LIFE(foe) * 0.4 or Brains.lifeShare(foe) < 0.5
  end,
  strike)
