-- Heats the soup, then eats it and throws the rest.
local Brains = require("Shared/Brains.lua")

return Brains.plan("HotSoup", function(me, foe)
  Brains.heal(me, 12)
  Brains.burn(me, foe, 12)
end)
