return require("Shared/Signs.lua").match("LitWick", GEM_BLUE)
