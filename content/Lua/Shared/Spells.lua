-- What spells are made of. A spell's script returns cast(function(spell) ... end) and says only what is its own.

local Elites = require("Shared/Elites.lua")

local Cast = {}
Cast.__index = Cast

-- The damage of the spell, times a factor. Every charge that went into it counts in full.
function Cast:damage(factor)
  return ROUND(self:own(SPELL_DAMAGE(self.caster, self.target, self.data)) * self.charges * (factor or 1))
end

-- What comes of an amount when this caster does it: heroes have better and worse spells, and so have enemies where players choose
-- how hard a fight is.
function Cast:own(amount)
  return WITH_STRENGTH(self.caster, amount)
end

-- The same for what an enemy's texts name: there it holds as it stands.
function Cast:named(amount)
  return HAS_CHARACTER_TAG(self.caster, "Matched") and amount or self:own(amount)
end

-- For a number of gems, moves, turns or points of mana. Luck decides about a part of one.
function Cast:count(number)
  local thousandths = self:named(1000 * number)
  local part = thousandths % 1000
  local whole = (thousandths - part) / 1000
  return part > 0 and 1000 * RANDOM_VALUE() < part and whole + 1 or whole
end

-- Whoever wants to hears what the strike has really taken.
function Cast:strike(factor, hear)
  local types = Elites.mark(self.caster, self.data.DamageType)
  DEAL_DAMAGE(self.caster, self.target, self:damage(factor), types, self.data.Element, false, DAMAGE_SOURCE_SPELL, hear)
  self.hasStruck = true
end

-- Strikes, and heals the caster by a share of what that takes.
function Cast:drink(share)
  self:strike(1, function(taken)
    if taken > 0 then HEAL(self.caster, self.caster, ROUND(share * taken)) end
  end)
end

function Cast:heal(factor)
  HEAL(self.caster, self.caster, ROUND(self:own(SPELL_HEAL(self.caster, self.data)) * self.charges * (factor or 1)))
end

function Cast:addArmor()
  HEAL_ARMOR(self.caster, self.caster, self:own(SPELL_HEAL_ARMOR(self.caster, self.data)) * self.charges)
end

function Cast:addResistance()
  HEAL_RESISTANCE(self.caster, self.caster, self:own(SPELL_HEAL_RESISTANCE(self.caster, self.data)) * self.charges)
end

-- Puts a status effect on the foe.
function Cast:inflict(effect, turns, stacks)
  CAUSE_STATUS_EFFECT(self.target, effect, turns, self.caster, stacks or 1)
end

-- The same, by the player's hero alone: foes who cast the spell have only the rest of it.
function Cast:leave(effect, turns)
  if self.caster == PLAYER_ID() then self:inflict(effect, turns) end
end

-- Puts a status effect on the caster, for so many of the foe's turns: its own one, which ends first, counts besides.
function Cast:gain(effect, turns, stacks)
  CAUSE_STATUS_EFFECT(self.caster, effect, turns + 1, self.caster, stacks or 1)
end

local others = {
  [GEM_BLUE] = TARGET_ALL_BUT_BLUE,
  [GEM_GREEN] = TARGET_ALL_BUT_GREEN,
  [GEM_RED] = TARGET_ALL_BUT_RED,
  [GEM_YELLOW] = TARGET_ALL_BUT_YELLOW,
  [GEM_PURPLE] = TARGET_ALL_BUT_PURPLE,
  [GEM_POWER] = TARGET_ALL_BUT_POWER,
}

-- Turns gems of other colours into this one; they keep their size. Special ones have been put where they are with care.
function Cast:paint(color, count)
  CREATE_GEMS(count * self.charges, color, others[color] - ULTIMATE_GEMS, -1)
end

-- Adds so many others to the chosen gems.
function Cast:add(gems, count, filter)
  if count <= 0 then return end
  for _, id in ipairs(RANDOM_GEM_IDS_IN_FILTER_EXCLUDING(count, filter, gems)) do gems[#gems + 1] = id end
end

-- Makes a special gem where the caster wants it. Another may come of a strong spell.
function Cast:make(gemType)
  self:add(self.gems, self:count(1) - 1, TARGET_ALL_GEMS_EXCLUDING_ULTIMATE)
  TRANSFORM_GEMS(self.gems, gemType, false, 0)
end

local Spells = {}

-- Where it finds nothing to act on, whoever casts it keeps the mana.
function Spells.cast(act, finds)
  local spell = {}

  function spell.IsSpellCastLegal(_, caster, _, _, _, _, data)
    return not finds or finds(caster, data)
  end

  function spell.OnCastSpell(_, caster, target, gems, _, _, data, charges)
    local cast = setmetatable({ caster = caster, target = target, gems = gems, data = data, charges = charges }, Cast)
    return function()
      act(cast)
      -- Behind all of its strikes, which one ticket is for.
      if cast.hasStruck and HAS_STATUS_EFFECT(caster, "Ticket") then REDUCE_STATUS_EFFECT(caster, "Ticket", 1) end
    end
  end

  return spell
end

-- A spell whose caster picks the gems. Whoever does not pick, as foes do, gets any of them.
function Spells.aim(filter, count, act)
  local spell = Spells.cast(function(cast)
    if not cast.gems or #cast.gems == 0 then cast.gems = RANDOM_GEM_IDS_IN_FILTER(count, filter) end
    act(cast)
  end)

  function spell.GetTarget()
    return filter
  end

  function spell.GetNumberOfTargets()
    return count
  end

  return spell
end

return Spells
