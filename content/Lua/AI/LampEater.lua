-- Opens his mouth, then closes it.
local Brains = require("Shared/Brains.lua")

local brain = Brains.boss("OpenMouth", function(me, _, strike)
  Brains.heal(me, COUNT_GEMS_OF_COLOR(GEM_YELLOW))
  DESTROY_GEMS(me, ALL_GEM_IDS_IN_FILTER(TARGET_YELLOW_GEMS), 0)
  strike()
end, 1, GEM_YELLOW)

local play = brain.OnDoTurn

-- With his mouth open he casts nothing: his feast would eat the gems that the bite has been announced with.
function brain.OnDoTurn(self, me, foe)
  self.hasCast = self.hasCast or HAS_STATUS_EFFECT(me, "OpenMouth")
  return play(self, me, foe)
end

return brain
