return require("Shared/Signs.lua").large("CastOff", 4)
