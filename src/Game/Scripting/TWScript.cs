using System.Runtime.CompilerServices;

namespace Ostrevan;

/// <summary>One Lua machine with everything that the game's scripts may call. It holds no state of the game: what a
/// script calls becomes an event, and a game that owns the script answers it.</summary>
public partial class TWScript : IDisposable
{
    /// <summary>The answer of the random functions while no game is attached.</summary>
    public static readonly LuaValue DefaultNumber = 0;

    /// <summary>A call that runs longer than this never ends. Instructions count, not time, so that a script stops at
    /// the same place on every machine.</summary>
    const int MaxInstructions = 10_000_000;

    const int InstructionsPerStep = 1000;

    readonly LuaFunction countSteps;
    int callDepth;
    int stepsOfCall;

    public readonly int Id;

    public TWScript(int id)
    {
        Id = id;
        countSteps = new LuaFunction("count", (context, _) => CountStep(context.State));
        OpenLibraries();
        InitCommonComponents();
        InitConstantComponents();
        InitBattleComponents();
    }

    // It runs on a thread of its own: it may only tell.
    ~TWScript() => Console.WriteLine($"WARNING: TWScript {Id} was not correctly disposed of! This is a leak!");

    /// <summary>The interpreter's own machine.</summary>
    public LuaState State { get; } = LuaState.Create();

    /// <summary>The functions of the board and of battles, by their Lua names.</summary>
    public Dictionary<string, LuaValue>? BattleCallbacks { get; private set; }

    public Dictionary<string, LuaValue>? CommonCallbacks { get; private set; }

    public Dictionary<string, LuaValue>? ConstantCallbacks { get; private set; }

    /// <summary>In steps of a thousand; what is left over of each call does not count.</summary>
    public long ExecutedInstructions { get; private set; }

    /// <summary>Runs a source text and returns what it returns.</summary>
    public LuaValue Run(string luaScriptText, string chunkName) =>
        Call(State.Load(luaScriptText, "@" + chunkName, State.Environment));

    /// <summary>Calls a function and returns its first result, nil when it has none.</summary>
    public LuaValue Call(LuaFunction function, params ReadOnlySpan<LuaValue> arguments)
    {
        var start = State.Stack.Count;
        State.Push(function);
        State.Push(arguments);
        return FinishCall(start);
    }

    /// <summary>The same with one more argument before the others.</summary>
    public LuaValue CallMethod(LuaFunction function, LuaValue self, ReadOnlySpan<LuaValue> arguments)
    {
        var start = State.Stack.Count;
        State.Push(function);
        State.Push(self);
        State.Push(arguments);
        return FinishCall(start);
    }

    public void Dispose()
    {
        State.Dispose();
        BattleCallbacks = ConstantCallbacks = CommonCallbacks = null;
        UnbindEvents();
        GC.SuppressFinalize(this);
    }

    /// <summary>Runs something on one of the machine's threads, within the limit of instructions.</summary>
    internal T Guard<T>(LuaState thread, Func<ValueTask<T>> run)
    {
        BeginCall(thread);
        try
        {
            return Finish(run());
        }
        finally
        {
            callDepth--;
        }
    }

    LuaValue FinishCall(int start)
    {
        BeginCall(State);
        try
        {
            using var results = State.ReadStack(Finish(State.CallAsync(start)));
            return results.Count > 0 ? results[0] : LuaValue.Nil;
        }
        catch
        {
            State.Stack.PopUntil(start);
            throw;
        }
        finally
        {
            callDepth--;
        }
    }

    void BeginCall(LuaState thread)
    {
        if (callDepth++ > 0) return;
        stepsOfCall = 0;
        thread.SetHook(countSteps, "", InstructionsPerStep);
    }

    ValueTask<int> CountStep(LuaState thread)
    {
        ExecutedInstructions += InstructionsPerStep;
        if (++stepsOfCall < MaxInstructions / InstructionsPerStep) return new ValueTask<int>(0);

        // From now on every instruction fails, so that the script cannot catch the error and go on.
        thread.SetHook(countSteps, "", 1);
        throw new InvalidOperationException(
            $"The script has run for {MaxInstructions} instructions without an end.\n{thread.GetTraceback()}");
    }

    /// <summary>Nothing that scripts can call waits for anything.</summary>
    static T Finish<T>(ValueTask<T> task, [CallerMemberName] string caller = "") =>
        task.IsCompleted
            ? task.GetAwaiter().GetResult()
            : throw new InvalidOperationException($"A script waits for something outside ({caller}).");
}
