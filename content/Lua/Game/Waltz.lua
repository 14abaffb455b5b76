-- The hero dances.
return require("Shared/Rules.lua").new("Waltz")
