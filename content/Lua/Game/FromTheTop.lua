-- It is only the rehearsal.
return require("Shared/Rules.lua").new(nil, "FromTheTop")
