return require("Shared/Spells.lua").cast(function(spell)
  spell:addArmor()
  CLEANSE(spell.caster, COUNT_STATUS_EFFECTS(spell.caster, true, true))
end)
