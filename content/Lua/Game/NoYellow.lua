-- Past the chair.
return require("Shared/Paint.lua").only({ GEM_BLUE, GEM_GREEN, GEM_RED, GEM_PURPLE, GEM_POWER })
