return require("Shared/Spells.lua").cast(function(spell)
  spell:paint(GEM_YELLOW, 5)
end)
