-- Lets the Cold Song know that the foe has cast a spell in its last turn. Players don't see it.
return {
  GetStackBehaviour = function() return STACK_BEHAVIOUR_RESET_DURATION end,
}
