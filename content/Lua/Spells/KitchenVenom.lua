return require("Shared/Spells.lua").cast(function(spell)
  spell:strike(HAS_STATUS_EFFECT(spell.target, "Poison") and 2 or 1)
  spell:leave("Poison", 3)
end)
