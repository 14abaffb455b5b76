namespace Ostrevan;

/// <summary>The pool of Lua machines.</summary>
public class LuaManager;
