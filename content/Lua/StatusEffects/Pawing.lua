return require("Shared/Signs.lua").match("Pawing", GEM_BLUE)
