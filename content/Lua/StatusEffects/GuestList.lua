return require("Shared/Signs.lua").match("GuestList", GEM_PURPLE)
