return require("Shared/Spells.lua").cast(function(spell)
  spell:strike()
  -- The blessings go one by one: dispelling takes ills off oneself too.
  for _, id in ipairs(GET_CURRENT_BUFFS(spell.target, true, false)) do
    spell.removed = (spell.removed or 0) + 1
    if spell.removed <= 2 then DISPEL_STATUS_EFFECT(spell.target, id) end
  end
end)
