return require("Shared/Spells.lua").cast(function(spell)
  spell:paint(GEM_PURPLE, 5)
end)
