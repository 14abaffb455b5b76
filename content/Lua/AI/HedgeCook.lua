-- Heats the soup, then eats it and throws the rest.
local Brains = require("Shared/Brains.lua")

return Brains.plan("HotSoup", function(me, _, strike)
  Brains.heal(me, 12)
  strike()
end)
