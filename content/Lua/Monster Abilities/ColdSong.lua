-- Rime settles on a spell that is ready. Whoever casts before the next song keeps the mana; otherwise half is lost.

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
      CAUSE_STATUS_EFFECT(foe, "Rime", 2, me, 1)
    elseif GET_STATUS_EFFECT_TURNS_REMAINING(foe, "Rime") == 1 and not HAS_STATUS_EFFECT(me, "Answered") then
      MANA_DRAIN_BY_PERCENTAGE(foe, 0.5)
    else
      return
    end
    CHARACTER_PASSIVE_ACTIVATED_ENEMY(me)
  end,

  OnEnemyCastSpell = function(_, me) CAUSE_STATUS_EFFECT_NO_CLEANSE(me, "Answered", 1, me, 1) end,
}
