return require("Shared/Signs.lua").match("HighNote", GEM_BLUE)
