local Effects = require("Shared/Effects.lua")

return Effects.debuff({
  OnReceiveMana = function(_, _, mana)
    for i = 1, #mana do mana[i] = 0 end
    return mana
  end,
})
