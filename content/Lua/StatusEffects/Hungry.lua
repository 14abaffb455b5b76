-- Unseen: counts the turns of a moth that has smelled light.
return {
  GetStackBehaviour = function() return STACK_BEHAVIOUR_ADD end,
}
