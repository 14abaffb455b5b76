-- Somebody else dances in the hero's name.
return require("Shared/Rules.lua").new("InStep")
