using System.Reflection;

namespace Tabletop;

/// <summary>One running task: its body, the bodies nested in it, and what it waits for.</summary>
sealed class GameTask(IEnumerator<Wait> body, TaskPhase phase, SceneObject? under, string? tag) : IEnding
{
    const int LongestWait = 20;

    readonly Stack<IEnumerator<Wait>> bodies = new([body]);
    readonly Type kind = WrappedBody.KindOf(body);
    SceneObject? under = under;
    Wait wait;
    Moment begun;
    double awaitedSince;
    bool hasEnded, isStepping, isKilled, isToldLate, hasBegunHidden;

    public TaskPhase Phase => phase;
    public SceneObject? Under => under;
    public string? Tag => tag;
    public object? Key { get; set; }
    public bool IsPaused { get; set; }
    public bool HasEnded => hasEnded || under is { IsDestroyed: true };
    bool IsHidden => under is { ActiveInHierarchy: false };

    public void Kill()
    {
        if (hasEnded) return;
        End();
        if (isStepping) isKilled = true;
        else Dispose();
    }

    /// <summary>The first step, up to the first wait.</summary>
    public void Begin(in Moment now) => Advance(now);

    /// <summary>Goes on when what the task waits for has come. False once it is over.</summary>
    public bool Continue(in Moment now)
    {
        if (hasEnded) return false;
        if (HasEnded)
        {
            Kill();
            return false;
        }
        if (IsPaused || isStepping) return true;
        try
        {
            if (!IsWaitOver(now)) return true;
        }
        catch (Exception exception)
        {
            Fail(exception);
            return false;
        }
        if (!hasEnded) Advance(now);
        return !hasEnded;
    }

    void Advance(in Moment now)
    {
        isStepping = true;
        try
        {
            while (Step(now)) { }
        }
        catch (Exception exception)
        {
            Fail(exception);
        }
        isStepping = false;
        if (isKilled) Dispose();
    }

    /// <summary>Runs to the next wait. True when that wait is over already.</summary>
    bool Step(in Moment now)
    {
        if (!bodies.TryPeek(out var top)) return End();
        if (!top.MoveNext())
        {
            bodies.Pop().Dispose();
            return !isKilled;
        }
        if (isKilled) return false;
        wait = top.Current;
        begun = now;
        awaitedSince = now.Time;
        hasBegunHidden = IsHidden;
        isToldLate = false;
        if (wait.NestedTask is not { } nested) return IsWaitOver(now);
        bodies.Push(nested);
        return true;
    }

    /// <summary>The condition that is asked may end the task, and the wait with it.</summary>
    bool IsWaitOver(in Moment now)
    {
        var asked = wait;
        return asked.IsOver(begun, now);
    }

    /// <summary>Who waits for what, once, if that should not last and does. What has been hidden meanwhile stands still, and nobody waits
    /// for it; what is not shown before it is ready counts.</summary>
    public string? FindLateWait(in Moment now)
    {
        hasBegunHidden &= IsHidden;
        if (IsHidden && !hasBegunHidden) awaitedSince = now.Time;
        if (isToldLate || IsPaused || now.Time - awaitedSince < LongestWait || wait.Awaited is not var (text, origin)) return null;
        isToldLate = true;
        var names = bodies.Reverse().Select(static body => NameOf(WrappedBody.KindOf(body))).Append(NameOf(origin)).Distinct();
        return $"{string.Join(" > ", names)} has waited for {LongestWait} s {text}";
    }

    /// <summary>The method as its author knows it: the compiler makes types and methods of its parts, with its name in brackets.</summary>
    static string NameOf(MemberInfo code)
    {
        var owner = code.DeclaringType;
        while (owner is { DeclaringType: { } outer } && owner.Name.StartsWith('<')) owner = outer;
        return $"{owner?.Name}.{code.Name[(code.Name.LastIndexOf('<') + 1)..].Split('>')[0]}";
    }

    /// <summary>Whoever keeps the handle is not to keep with it what the task has worked on.</summary>
    bool End()
    {
        hasEnded = true;
        wait = default;
        under = null;
        Key = null;
        return false;
    }

    void Fail(Exception exception)
    {
        Log.Error($"A task failed ({kind.Name}): {exception.Message}", exception);
        End();
        Dispose();
    }

    void Dispose()
    {
        isKilled = false;
        while (bodies.TryPop(out var open))
        {
            try
            {
                open.Dispose();
            }
            catch (Exception exception)
            {
                Log.Error($"A killed task failed to clean up: {exception.Message}", exception);
            }
        }
    }
}
