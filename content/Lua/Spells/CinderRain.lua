return require("Shared/Spells.lua").aim(TARGET_ALL_GEMS, 3, function(spell)
  spell:strike()
  EXPLODE_GEMS(spell.caster, spell.gems, 1, spell.gems)
end)
