-- An apology is said more than once.
return require("Shared/Rules.lua").new("SaidTwice")
