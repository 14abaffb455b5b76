-- Strikes twice when its blood is up, and cannot wait for a second charge.
return require("Shared/Brains.lua").new(
  function() return true end,
  function(me, foe)
    DO_WEAPON_ATTACK(me, foe)
    if PERCENTILE_CHANCE() < 20 then DO_WEAPON_ATTACK(me, foe) end
  end)
