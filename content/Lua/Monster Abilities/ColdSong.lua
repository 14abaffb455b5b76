-- Rime settles on a hero who holds a ready spell back. What is still unused at the next song loses half its mana.

local function hasReadySpell(foe)
  for _, charges in ipairs(GET_SPELL_MANA_VALUES(foe)) do
    if charges >= 1 then return true end
  end
end

return {
  OnStartTurn = function(_, me)
    local foe = CURRENT_OPPONENT_ID(me)
    if not hasReadySpell(foe) then return end
    if HAS_STATUS_EFFECT(foe, "Rime") then
      MANA_DRAIN_BY_PERCENTAGE(foe, 0.5)
    else
      CAUSE_STATUS_EFFECT(foe, "Rime", 2, me, 1)
    end
    CHARACTER_PASSIVE_ACTIVATED_ENEMY(me)
  end,
}
