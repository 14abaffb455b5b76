return require("Shared/Spells.lua").cast(function(spell)
  spell:paint(GEM_BLUE, 4)
  for _, blessing in ipairs(GET_CURRENT_BUFFS(spell.target, false, true)) do REMOVE_STATUS_EFFECT(spell.target, blessing) end
end)
