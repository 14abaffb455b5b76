-- Signs that are answered by a match bring two gems for it, so that there is one to be made, or three for a large one and where
-- no gem of its colour is left.

local Answers = {}

-- color: the one that helps; none when any does. lacks: how many gems may be brought; two if nothing else is said.
function Answers.bring(size, color, lacks)
  local gems, found = RANDOM_MATCH_OPENING(size, color or GEM_NONE, lacks or 2)
  if gems then
    TRANSFORM_GEMS(gems, found, true, 0)
  elseif lacks == 1 then
    -- No third one where the foe gains by each.
    Answers.bring(size, color, 2)
  elseif not lacks then
    Answers.bring(size, color, 3)
  elseif color then
    TRANSFORM_GEMS(RANDOM_GEM_IDS_NOT_OF_COLOR(2, color, false, false), color, true, 0)
  end
end

-- Brings one gem when no match of a colour can be made.
function Answers.open(color)
  if not HAS_MATCH_MOVE(color) then Answers.bring(3, color, 1) end
end

return Answers
