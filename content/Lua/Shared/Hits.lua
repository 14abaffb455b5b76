-- What the abilities of weapons share.

local Hits = {}

-- Calls back for each weapon hit that has not missed, with what it took.
function Hits.each(hits, act)
  for _, hit in ipairs(hits) do
    if hit.Source == DAMAGE_SOURCE_WEAPONATTACK and hit.AppliedDamage > 0 then act(hit.AppliedDamage) end
  end
end

return Hits
