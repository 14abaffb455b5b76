-- Weapon hits give a little life back.
local Hits = require("Shared/Hits.lua")

return {
  OnPostDealDamage = function(_, owner, _, hits, rarity)
    Hits.each(hits, function(damage) HEAL(owner, owner, ROUND(damage * (0.08 + 0.02 * rarity))) end)
  end,
}
