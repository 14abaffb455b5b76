return require("Shared/Spells.lua").cast(function(spell)
  spell:strike()
  spell:inflict("Brambles", 3)
end)
