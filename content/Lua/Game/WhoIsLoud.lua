-- Somebody has a headache.
return require("Shared/Rules.lua").new(nil, "WhoIsLoud")
