-- 4 pieces: big gems are worth mana.
return {
  OnCreateBigGem = function(_, owner) GIVE_MANA(owner, -1, 1) end,
}
