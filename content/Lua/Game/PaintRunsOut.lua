-- Near the edge of the table.
return require("Shared/Paint.lua").only({ GEM_BLUE, GEM_GREEN, GEM_RED, GEM_POWER })
