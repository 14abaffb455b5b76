return require("Shared/Spells.lua").cast(function(spell)
  spell:strike()
  DESTROY_GEMS(spell.caster, ALL_GEM_IDS_IN_FILTER(TARGET_RED_GEMS), 1)
end)
