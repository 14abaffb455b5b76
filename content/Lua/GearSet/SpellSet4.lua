return require("Shared/SpellSets.lua").new({
  mastery = 20, mana = { 45, 35, 25, 15 }, damage = { 10, 8, 5 }, manaPerTurn = 25,
})
