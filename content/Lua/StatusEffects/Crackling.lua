return require("Shared/Signs.lua").board("Crackling", GEM_BLUE)
