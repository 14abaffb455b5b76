return require("Shared/Spells.lua").cast(function(spell)
  spell:strike(1 + 0.02 * COUNT_GEMS_OF_COLOR(GEM_YELLOW))
end)
