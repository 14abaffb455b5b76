return require("Shared/Spells.lua").cast(function(spell)
  spell:strike()
  CLEANSE(spell.caster, 1)
end)
