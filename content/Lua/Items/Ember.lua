-- Now and then a hit sets the foe on fire.
local Hits = require("Shared/Hits.lua")

return {
  OnPostDealDamage = function(_, owner, target, hits, rarity)
    Hits.each(hits, function()
      if PERCENTILE_CHANCE() < 15 + 5 * rarity then CAUSE_STATUS_EFFECT(target, "Burning", 2, owner, 1) end
    end)
  end,
}
