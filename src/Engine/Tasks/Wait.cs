namespace Tabletop;

/// <summary>Something that a task can wait for.</summary>
public interface IEnding
{
    bool HasEnded { get; }
}

/// <summary>What a task waits for at a step. A condition that is met already lets it go on in the same step.</summary>
public readonly struct Wait
{
    enum Kind { Frame, Seconds, Until, While, Ending, Nested, Nothing }

    readonly Kind kind;
    readonly float seconds;
    readonly object? subject;

    Wait(Kind kind, object? subject = null, float seconds = 0) => (this.kind, this.subject, this.seconds) = (kind, subject, seconds);

    public static Wait NextFrame => default;

    /// <summary>Scaled seconds, except in the real-time phase. 0 lasts to the next frame.</summary>
    public static Wait Seconds(float seconds) => seconds > 0 ? new(Kind.Seconds, seconds: seconds) : NextFrame;

    public static Wait Until(Func<bool> condition) => new(Kind.Until, condition);
    public static Wait While(Func<bool> condition) => new(Kind.While, condition);

    /// <summary>Until another task has ended or was killed; an empty handle passes at once.</summary>
    public static Wait For(TaskHandle task) => task.IsValid ? new(Kind.Ending, task.Task) : new(Kind.Nothing);

    public static Wait For(IEnding? ending) => ending == null ? new(Kind.Nothing) : new(Kind.Ending, ending);

    /// <summary>Runs a nested task to its end, as a part of this one.</summary>
    public static Wait For(IEnumerator<Wait> nested) => new(Kind.Nested, nested);

    internal IEnumerator<Wait>? NestedTask => kind == Kind.Nested ? (IEnumerator<Wait>)subject! : null;

    /// <summary>Puts a wrapper that holds for a whole task around its nested ones too.</summary>
    internal Wait Wrap(Func<IEnumerator<Wait>, IEnumerator<Wait>> wrapper) =>
        NestedTask is { } nested ? For(wrapper(nested)) : this;

    internal bool IsOver(in Moment begun, in Moment now) => kind switch
    {
        Kind.Frame => now.Tick > begun.Tick,
        Kind.Seconds => now.Tick > begun.Tick && now.Time >= begun.Time + seconds,
        Kind.Until => ((Func<bool>)subject!)(),
        Kind.While => !((Func<bool>)subject!)(),
        Kind.Ending => ((IEnding)subject!).HasEnded,
        _ => true,
    };
}

/// <summary>A point on the clock of a phase.</summary>
readonly record struct Moment(int Tick, double Time);
