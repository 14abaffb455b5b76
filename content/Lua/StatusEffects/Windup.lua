return require("Shared/Signs.lua").board("Windup", GEM_POWER)
