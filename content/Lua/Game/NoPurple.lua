-- On the lit way.
return require("Shared/Paint.lua").only({ GEM_BLUE, GEM_GREEN, GEM_RED, GEM_YELLOW, GEM_POWER })
