return require("Shared/SpellSets.lua").new({ mastery = 10, mana = { 30, 20, 10 }, damage = { 8, 5 }, manaPerTurn = 15 })
