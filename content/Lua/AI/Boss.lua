-- Below half its life a boss is angry: it strikes twice every third turn.
local Brains = require("Shared/Brains.lua")

local turns = {}

return Brains.new(
  function() return true end,
  function(me, foe)
    turns[me] = (turns[me] or 0) + 1
    DO_WEAPON_ATTACK(me, foe)
    if Brains.lifeShare(me) < 0.5 and turns[me] % 3 == 0 then DO_WEAPON_ATTACK(me, foe) end
  end)
