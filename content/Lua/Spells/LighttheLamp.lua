return require("Shared/Spells.lua").aim(TARGET_ALL_GEMS_EXCLUDING_ULTIMATE, 1, function(spell)
  spell:make(100)
end)
