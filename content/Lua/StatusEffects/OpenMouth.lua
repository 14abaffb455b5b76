return require("Shared/Signs.lua").board("OpenMouth", GEM_YELLOW)
