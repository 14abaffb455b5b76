local sign = require("Shared/Signs.lua").board("RisingTide")

function sign.HideStackCount() return true end

return sign
