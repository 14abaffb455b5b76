return require("Shared/Signs.lua").board("Overgrowth", GEM_GREEN)
