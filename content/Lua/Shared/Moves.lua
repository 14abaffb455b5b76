-- Moves that are given belong to the next turn. Who plays against the clock has none, and gets time instead.

local Moves = {}

function Moves.give(who, count)
  if IS_AP_MODE() or who ~= PLAYER_ID() then
    ADD_EXTRA_MOVES(who, count)
  else
    CAUSE_STATUS_EFFECT_NO_CLEANSE(who, "SpareTime", -1, who, count)
  end
end

return Moves
