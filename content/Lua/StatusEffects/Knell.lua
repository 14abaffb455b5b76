local Effects = require("Shared/Effects.lua")

-- The bell rings once more when its time is up.
return Effects.debuff({
  OnRemoveStatusEffect = function(_, owner, _, _, _, removal)
    if removal == 0 and CURRENT_LIFE(owner) > 0 then Effects.sting(owner, 0.12, ELEMENT_ICE) end
  end,
})
