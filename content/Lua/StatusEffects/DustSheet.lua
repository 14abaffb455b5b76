return require("Shared/Signs.lua").board("DustSheet", GEM_PURPLE)
