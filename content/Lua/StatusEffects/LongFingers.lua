return require("Shared/Signs.lua").board("LongFingers", GEM_RED)
