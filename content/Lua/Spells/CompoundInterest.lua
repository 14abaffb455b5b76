return require("Shared/Spells.lua").cast(function(spell)
  spell:strike(1 + 0.3 * COUNT_STATUS_EFFECTS(spell.target, true, false))
end)
