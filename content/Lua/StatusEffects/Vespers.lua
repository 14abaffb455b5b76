return require("Shared/Signs.lua").match("Vespers", GEM_BLUE)
