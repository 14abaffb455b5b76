return require("Shared/Signs.lua").spell("Vow")
