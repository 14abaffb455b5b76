-- What spells are made of. A spell's script returns cast(function(spell) ... end) and says only what is its own.

local Elites = require("Shared/Elites.lua")

local Cast = {}
Cast.__index = Cast

-- The damage of the spell, times a factor. Every charge that went into it counts in full.
function Cast:damage(factor)
  return ROUND(SPELL_DAMAGE(self.caster, self.target, self.data) * self.charges * (factor or 1))
end

function Cast:strike(factor, damageType)
  local amount = self:damage(factor)
  local types = Elites.mark(self.caster, damageType or DAMAGE_TYPE_ELEMENTAL)
  DEAL_DAMAGE(self.caster, self.target, amount, types, self.data.Element, false, DAMAGE_SOURCE_SPELL)
  self.hasStruck = true
  return amount
end

function Cast:heal(factor)
  HEAL(self.caster, self.caster, ROUND(SPELL_HEAL(self.caster, self.data) * self.charges * (factor or 1)))
end

function Cast:addArmor()
  HEAL_ARMOR(self.caster, self.caster, SPELL_HEAL_ARMOR(self.caster, self.data) * self.charges)
end

function Cast:addResistance()
  HEAL_RESISTANCE(self.caster, self.caster, SPELL_HEAL_RESISTANCE(self.caster, self.data) * self.charges)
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

local Spells = {}

function Spells.cast(act)
  local spell = {}

  function spell.IsSpellCastLegal()
    return true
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
