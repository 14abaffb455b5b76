-- 4 spells of one colour: a cast of that colour gives mana to the others.
return {
  OnCastSpell = function(_, owner, _, _, color, _, element)
    if color == element then GIVE_MANA(owner, color, 15) end
  end,
}
