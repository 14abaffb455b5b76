return require("Shared/SpellSets.lua").new({
  mastery = 20, mana = { 45, 35, 25, 15 }, damage = { 80, 60, 40 }, manaPerTurn = 25,
})
