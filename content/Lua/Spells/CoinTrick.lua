return require("Shared/Spells.lua").cast(function(spell)
  local indices, mana = {}, {}
  local share = spell:count(15 * spell.charges)
  for i = 0, GET_SPELL_COUNT(spell.caster) - 1 do
    local other = GET_SPELL_DATA_AT_INDEX(spell.caster, i)
    if other and other.Id ~= spell.data.Id and not other.IsUltimateSpell then
      indices[#indices + 1] = i
      mana[#mana + 1] = share
    end
  end
  if #indices > 0 then GIVE_MANA_PER_SPELL(spell.caster, indices, mana) end
end)
