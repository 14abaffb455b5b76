namespace Ostrevan;

/// <summary>A script function that runs in several steps.</summary>
public sealed class LuaCoroutine
{
    /// <summary>Whether it has run to its end.</summary>
    public bool IsDead => throw new NotImplementedException();

    /// <summary>The coroutine that a script has returned; none for any other value.</summary>
    public static LuaCoroutine? From(LuaValue value) => throw new NotImplementedException();

    /// <summary>Runs it to its next stop.</summary>
    public void Resume() => throw new NotImplementedException();

    /// <summary>Gives its machine back. A second call does nothing.</summary>
    public void CleanUp() => throw new NotImplementedException();
}
