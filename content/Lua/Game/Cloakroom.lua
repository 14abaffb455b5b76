-- The hero leaves a spell with the coats.
return require("Shared/Rules.lua").new("HungUp", nil, 3)
