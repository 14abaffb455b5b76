-- Keeps its mana until it is in trouble, or until everything is ready at once.
local Brains = require("Shared/Brains.lua")

local function allReady(me)
  for _, charges in ipairs(GET_SPELL_MANA_VALUES(me)) do
    if charges < 1 then return false end
  end
  return true
end

return Brains.new(function(me) return Brains.lifeShare(me) < 0.6 or allReady(me) end, DO_WEAPON_ATTACK)
