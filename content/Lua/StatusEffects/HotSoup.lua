return require("Shared/Signs.lua").match("HotSoup", GEM_POWER)
