return require("Shared/Signs.lua").large("LiftedFoot", 5)
