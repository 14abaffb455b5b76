return require("Shared/Spells.lua").cast(function(spell)
  for _, blessing in ipairs(GET_CURRENT_BUFFS(spell.target, false, true)) do REMOVE_STATUS_EFFECT(spell.target, blessing) end
  spell:strike()
end)
