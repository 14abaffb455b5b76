namespace Ostrevan;

/// <summary>A script function that runs in several steps.</summary>
public sealed class LuaCoroutine
{
    /// <summary>Whether it has run to its end.</summary>
    public bool IsDead => throw new NotImplementedException();

    /// <summary>A coroutine of that machine, stopped before the function's first step.</summary>
    public static LuaCoroutine Create(TWScript script, LuaFunction steps) => throw new NotImplementedException();

    /// <summary>Runs it to its next stop.</summary>
    public void Resume() => throw new NotImplementedException();

    /// <summary>Gives its machine back. A second call does nothing.</summary>
    public void CleanUp() => throw new NotImplementedException();
}
