return require("Shared/Signs.lua").large("WrongName", 5)
