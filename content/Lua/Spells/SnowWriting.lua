local Threats = require("Shared/Threats.lua")

-- The rules of a fight are neither blessings nor plans.
local function isPlan(effect) return effect == "Fury" or Threats.isSign(effect) end

return require("Shared/Spells.lua").cast(function(spell)
  for _, blessing in ipairs(GET_CURRENT_BUFFS(spell.target, true, true)) do DISPEL_STATUS_EFFECT(spell.target, blessing) end
  for _, effect in ipairs(GET_CURRENT_BUFFS(spell.target, false, true)) do
    if isPlan(effect) then DISPEL_STATUS_EFFECT(spell.target, effect) end
  end
  spell:strike()
end)
