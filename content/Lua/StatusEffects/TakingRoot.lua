return require("Shared/Signs.lua").match("TakingRoot", GEM_RED)
