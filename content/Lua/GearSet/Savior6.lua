-- 6 pieces: healing is stronger.
return {
  OnDoHeal = function(_, _, _, healing) return ROUND(healing * 1.25) end,
}
