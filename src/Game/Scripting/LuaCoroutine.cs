using Lua.Runtime;

namespace Ostrevan;

/// <summary>A script function that runs in several steps.</summary>
public sealed class LuaCoroutine
{
    readonly TWScript script;
    readonly LuaState thread;

    LuaCoroutine(TWScript script, LuaFunction steps)
    {
        this.script = script;
        thread = script.State.CreateCoroutine(steps);
    }

    /// <summary>Whether it has run to its end, or failed.</summary>
    public bool IsDead => thread.GetStatus() == LuaThreadStatus.Dead;

    /// <param name="steps">A function without arguments; it stops where it yields.</param>
    public static LuaCoroutine Create(TWScript script, LuaFunction steps) => new(script, steps);

    /// <summary>Runs it to its next stop.</summary>
    public void Resume()
    {
        try
        {
            script.Resume(thread);
        }
        catch
        {
            CleanUp();
            throw;
        }
    }

    /// <summary>Ends it where it stands. A second call does nothing.</summary>
    public void CleanUp() => thread.UnsafeSetStatus(LuaThreadStatus.Dead);
}
