-- The hero has what the others are having.
return require("Shared/Rules.lua").new("SameAgain")
