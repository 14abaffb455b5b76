-- A battle without rules of its own.
return require("Shared/Rules.lua").new()
