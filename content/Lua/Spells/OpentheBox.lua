return require("Shared/Spells.lua").aim(TARGET_ALL_GEMS_EXCLUDING_ULTIMATE, 1, function(spell)
  TRANSFORM_GEMS(spell.gems, 101, false, 0)
end)
