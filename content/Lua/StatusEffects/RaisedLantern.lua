return require("Shared/Signs.lua").spell("RaisedLantern")
