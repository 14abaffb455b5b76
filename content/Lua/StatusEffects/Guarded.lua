-- Unseen: a guard who has looked after the armour rests for a turn.
return {
  GetStackBehaviour = function() return STACK_BEHAVIOUR_IGNORE end,
}
