-- Rime settles on a spell that is ready. Whoever casts before the next song keeps the mana; otherwise half is lost.

local function hasReadySpell(foe)
  for _, charges in ipairs(GET_SPELL_MANA_VALUES(foe)) do
    if charges >= 1 then return true end
  end
end

return {
  OnStartTurn = function(self, me)
    local foe = CURRENT_OPPONENT_ID(me)
    if not hasReadySpell(foe) then return end
    if not HAS_STATUS_EFFECT(foe, "Rime") then
      self.isSpent = false
      CAUSE_STATUS_EFFECT(foe, "Rime", 2, me, 1)
    elseif not self.isSpent then
      self.isSpent = true
      MANA_DRAIN_BY_PERCENTAGE(foe, 0.5)
    else
      return
    end
    CHARACTER_PASSIVE_ACTIVATED_ENEMY(me)
  end,

  OnEnemyCastSpell = function(self) self.isSpent = true end,
}
