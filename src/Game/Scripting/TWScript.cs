using System.Collections.Concurrent;
using System.Diagnostics;
using System.Reflection;
using System.Runtime.ExceptionServices;
using Lua.Runtime;

namespace Ostrevan;

/// <summary>One Lua machine with everything that the game's scripts may call. It holds no state of the game: what a
/// script calls becomes an event, and a game that owns the script answers it.</summary>
public partial class TWScript : IDisposable
{
    /// <summary>The answer of the random functions while no game is attached.</summary>
    public static readonly LuaValue DefaultNumber = 0;

    /// <summary>A whole battle takes a few thousand. Instructions count, not time, so that a script stops at
    /// the same place on every machine.</summary>
    const int MaxInstructions = 1_000_000;

    /// <summary>A text that is joined with itself in a loop doubles every few instructions.</summary>
    const int InstructionsPerStep = 5;

    /// <summary>How many values a function of the library moves in the time of a step, at the least.</summary>
    const int WorkPerStep = 50;

    /// <summary>A single instruction can be long, such as the one that counts a large table. No honest script comes near.</summary>
    static readonly TimeSpan maxTime = TimeSpan.FromSeconds(2);

    /// <summary>Longer steps are pauses of a busy machine, for which no script is to blame.</summary>
    static readonly TimeSpan longestStep = TimeSpan.FromMilliseconds(50);

    /// <summary>So much may one call take, with all that it causes.</summary>
    const int MaxMegabytes = 16;

    /// <summary>Far deeper than any script needs.</summary>
    const int MaxCallDepth = 200;

    static readonly FieldInfo[] EventFields =
    [
        .. typeof(TWScript).GetFields(BindingFlags.Instance | BindingFlags.NonPublic)
            .Where(field => field.FieldType.IsSubclassOf(typeof(Delegate))),
    ];

    /// <summary>Battles run the same few hundred scripts again and again, and compiling them takes most of the time before one begins.
    /// </summary>
    static readonly ConcurrentDictionary<(string Name, string Text), Prototype> compiled = [];

    int openCalls;
    int stepsOfCall;
    long memoryBeforeCall, startOfStep;
    TimeSpan timeOfCall;

    public readonly int Id;

    public TWScript(int id)
    {
        Id = id;
        State.MaxCallDepth = MaxCallDepth;

        // Every coroutine takes the hook over from the thread that creates it, and counts for itself.
        State.SetHook(new LuaFunction("count", (context, _) => CountStep(context.State)), "", InstructionsPerStep);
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

    /// <summary>In full steps.</summary>
    public long ExecutedInstructions { get; private set; }

    /// <summary>Runs a source text and returns what it returns.</summary>
    public LuaValue Run(string luaScriptText, string chunkName) =>
        Call(Load(luaScriptText, chunkName));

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
        foreach (var luaEvent in EventFields) luaEvent.SetValue(this, null);
        GC.SuppressFinalize(this);
    }

    /// <summary>Runs a coroutine of this machine to its next stop.</summary>
    internal void Resume(LuaState coroutine)
    {
        BeginCall();
        try
        {
            Finish(coroutine.ResumeAsync(new LuaStack()));
        }
        finally
        {
            openCalls--;
        }
    }

    /// <summary>Only the code is kept. All that a script remembers belongs to the machine in which it runs.</summary>
    LuaClosure Load(string text, string name) =>
        new(State, compiled.GetOrAdd((name, text), _ => LuaLimits.Check(State.Load(text, "@" + name, State.Environment)).Proto),
            State.Environment);

    LuaValue FinishCall(int start)
    {
        BeginCall();
        try
        {
            return Finish(State.CallAsync(start)) > 0 ? State.Stack[start] : LuaValue.Nil;
        }
        finally
        {
            State.Stack.PopUntil(start);
            openCalls--;
        }
    }

    /// <summary>What a script causes to be called counts as a part of its own call.</summary>
    void BeginCall()
    {
        if (openCalls++ == 0)
            (stepsOfCall, memoryBeforeCall, startOfStep, timeOfCall) =
                (0, GC.GetAllocatedBytesForCurrentThread(), Stopwatch.GetTimestamp(), TimeSpan.Zero);
    }

    void CountWork(double values) => stepsOfCall += (int)(values / WorkPerStep);

    ValueTask<int> CountStep(LuaState thread)
    {
        ExecutedInstructions += InstructionsPerStep;
        if (++stepsOfCall >= MaxInstructions / InstructionsPerStep) throw Stop($"worked as long as {MaxInstructions} instructions take");
        var now = Stopwatch.GetTimestamp();
        var time = Stopwatch.GetElapsedTime(startOfStep, now);
        startOfStep = now;
        timeOfCall = timeOfCall + (time < longestStep ? time : longestStep);
        if (timeOfCall > maxTime) throw Stop($"run for {maxTime.TotalSeconds} seconds");
        if (GC.GetAllocatedBytesForCurrentThread() - memoryBeforeCall > MaxMegabytes << 20)
            throw Stop($"taken {MaxMegabytes} MB of memory");
        return new ValueTask<int>(0);

        // The one error that scripts cannot catch to go on.
        OperationCanceledException Stop(string reason) => new($"The script has {reason} without an end.\n{thread.GetTraceback()}");
    }

    /// <summary>Errors of the game's own functions leave the script as they were.</summary>
    static int Finish(ValueTask<int> call)
    {
        try
        {
            return call.IsCompleted
                ? call.GetAwaiter().GetResult()
                : throw new InvalidOperationException("A script waits for something outside.");
        }
        catch (OperationCanceledException e)
        {
            throw new InvalidOperationException(e.GetBaseException().Message, e);
        }
        catch (LuaRuntimeException e) when (e.InnerException is LuaStackOverflowException)
        {
            throw new InvalidOperationException($"The script calls itself without an end.\n{e.LuaTraceback}", e);
        }
        catch (LuaRuntimeException e) when (e.InnerException is { } cause)
        {
            Debug.Log($"{cause.Message}\n{e.LuaTraceback}");
            ExceptionDispatchInfo.Throw(cause);
            throw;
        }
    }
}
