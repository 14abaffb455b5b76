-- The hero dances, and so do the foes.
return require("Shared/Rules.lua").new("Waltz", "OtherWaltz")
