return require("Shared/Signs.lua").board("RaisedToll", GEM_YELLOW)
