-- The choir is sung to sleep.
return require("Shared/Rules.lua").new("TwoVoices")
