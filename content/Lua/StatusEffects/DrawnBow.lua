return require("Shared/Signs.lua").spell("DrawnBow")
