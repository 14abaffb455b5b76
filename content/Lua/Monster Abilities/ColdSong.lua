-- Rime settles on a hero who holds a ready spell back. When it is about to melt, what is still unused loses a quarter of
-- its mana.

local function hasReadySpell(foe)
  for _, charges in ipairs(GET_SPELL_MANA_VALUES(foe)) do
    if charges >= 1 then return true end
  end
end

return {
  OnStartTurn = function(_, me)
    local foe = CURRENT_OPPONENT_ID(me)
    if not hasReadySpell(foe) then return end
    if not HAS_STATUS_EFFECT(foe, "Rime") then
      CAUSE_STATUS_EFFECT(foe, "Rime", 3, me, 1)
    elseif GET_STATUS_EFFECT_TURNS_REMAINING(foe, "Rime") == 1 then
      MANA_DRAIN_BY_PERCENTAGE(foe, 0.25)
    else
      return
    end
    CHARACTER_PASSIVE_ACTIVATED_ENEMY(me)
  end,
}
