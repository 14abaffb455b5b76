return require("Shared/Signs.lua").board("RisingTide")
