return require("Shared/Spells.lua").cast(function(spell)
  HEAL(spell.caster, spell.caster, ROUND(MAX_LIFE(spell.caster) * 0.025 * spell.charges * COUNT_GEMS_OF_COLOR(GEM_GREEN)))
  spell:paint(GEM_GREEN, 4)
end)
