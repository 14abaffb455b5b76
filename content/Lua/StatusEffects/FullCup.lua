return require("Shared/Signs.lua").match("FullCup", GEM_GREEN)
