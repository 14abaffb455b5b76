return require("Shared/Signs.lua").match("Curtsy", GEM_PURPLE)
