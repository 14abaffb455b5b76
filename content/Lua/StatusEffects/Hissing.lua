return require("Shared/Signs.lua").match("Hissing", GEM_POWER)
