local function findOthers(caster, own)
  local indices = {}
  for i = 0, GET_SPELL_COUNT(caster) - 1 do
    local other = GET_SPELL_DATA_AT_INDEX(caster, i)
    if other and other.Id ~= own.Id and not other.IsUltimateSpell then indices[#indices + 1] = i end
  end
  return indices
end

return require("Shared/Spells.lua").cast(function(spell)
  local indices, mana = findOthers(spell.caster, spell.data), {}
  local share = spell:count(15 * spell.charges)
  for place in ipairs(indices) do mana[place] = share end
  GIVE_MANA_PER_SPELL(spell.caster, indices, mana)
end, function(caster, data)
  return #findOthers(caster, data) > 0
end)
