return require("Shared/Signs.lua").board(GEM_PURPLE)
