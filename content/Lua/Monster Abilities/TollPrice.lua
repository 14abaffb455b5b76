-- Hits harder for every yellow gem left on the board.
local TollPrice = {}

function TollPrice.GetStrength()
  return 0.85 + 0.02 * COUNT_GEMS_OF_COLOR(GEM_YELLOW)
end

function TollPrice.OnDealDamage(self, _, _, damage)
  damage.AppliedDamage = ROUND(damage.AppliedDamage * self.GetStrength())
  return damage
end

return TollPrice
