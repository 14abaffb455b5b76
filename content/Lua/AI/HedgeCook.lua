-- Heats the soup, then eats it and throws the rest.
local Brains = require("Shared/Brains.lua")

return Brains.plan("HotSoup", function(me, foe, percent)
  Brains.heal(me, 12)
  Brains.burn(me, foe, percent)
end)
