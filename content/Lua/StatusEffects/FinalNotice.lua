return require("Shared/Signs.lua").match("FinalNotice", GEM_YELLOW)
