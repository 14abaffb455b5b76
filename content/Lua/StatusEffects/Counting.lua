return require("Shared/Signs.lua").board("Counting", GEM_YELLOW)
