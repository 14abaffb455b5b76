return require("Shared/SpellSets.lua").new({ mastery = 5, mana = { 15, 5 }, damage = { 5 }, manaPerTurn = 10 })
