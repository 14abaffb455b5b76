return require("Shared/Spells.lua").cast(function(spell)
  spell:strike(0.7 + 0.05 * COUNT_GEMS_OF_COLOR(GEM_YELLOW))
end)
