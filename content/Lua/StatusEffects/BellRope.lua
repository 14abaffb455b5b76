return require("Shared/Signs.lua").match("BellRope", GEM_POWER)
