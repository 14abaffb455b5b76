-- What gear sets share.

local Gear = {}

-- Armour for a share of the owner's life, on every second of the owner's turns. The number of the battle's turn does not
-- tell them: it goes on when the next enemy comes, whoever begins.
function Gear.guard(owner, share)
  if not HAS_STATUS_EFFECT(owner, "Guarded") then HEAL_ARMOR(owner, owner, ROUND(MAX_LIFE(owner) * share)) end
end

-- Once a turn. The effect comes and goes after all pieces have looked.
function Gear.changeGuard(owner)
  if HAS_STATUS_EFFECT(owner, "Guarded") then
    REMOVE_STATUS_EFFECT(owner, "Guarded")
  else
    CAUSE_STATUS_EFFECT_NO_CLEANSE(owner, "Guarded", -1, owner, 1)
  end
end

-- Mana for the spells that live on gems; ultimate ones live on matches, and would be full at once.
function Gear.giveMana(owner, amount)
  for source = MANASOURCE_BLUE, MANASOURCE_PURPLE do GIVE_MANA(owner, source, amount) end
end

return Gear
