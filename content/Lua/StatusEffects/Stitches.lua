return require("Shared/Signs.lua").match("Stitches", GEM_PURPLE)
