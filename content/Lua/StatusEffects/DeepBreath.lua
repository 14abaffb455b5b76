return require("Shared/Signs.lua").match("DeepBreath", GEM_RED)
