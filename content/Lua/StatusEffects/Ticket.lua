-- One for each spell, which gives it up when it has struck.
return require("Shared/Effects.lua").buff({
  GetStackBehaviour = function() return STACK_BEHAVIOUR_ADD_STACK_NO_DURATION end,
})
