using System.Reflection;
using System.Runtime.CompilerServices;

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
    readonly string? text;
    readonly Func<bool>? guard;

    Wait(Kind kind, object? subject = null, float seconds = 0, string? text = null, Func<bool>? guard = null) =>
        (this.kind, this.subject, this.seconds, this.text, this.guard) = (kind, subject, seconds, text, guard);

    public static Wait NextFrame => default;

    /// <summary>Scaled seconds, except in the real-time phase. 0 lasts to the next frame.</summary>
    public static Wait Seconds(float seconds) => seconds > 0 ? new(Kind.Seconds, seconds: seconds) : NextFrame;

    /// <param name="mayLast">It waits for the player, or for something else that takes its time. Any other wait is told as a fault when it
    /// does not end.</param>
    /// <param name="text">The condition as it is written.</param>
    public static Wait Until(Func<bool> condition, bool mayLast = false, [CallerArgumentExpression(nameof(condition))] string text = "") =>
        new(Kind.Until, condition, text: mayLast ? null : text);

    /// <inheritdoc cref="Until"/>
    public static Wait While(Func<bool> condition, bool mayLast = false, [CallerArgumentExpression(nameof(condition))] string text = "") =>
        new(Kind.While, condition, text: mayLast ? null : text);

    /// <summary>Until another task has ended or was killed; an empty handle passes at once.</summary>
    public static Wait For(TaskHandle task) => task.IsValid ? new(Kind.Ending, task.Task) : new(Kind.Nothing);

    public static Wait For(IEnding? ending) => ending == null ? new(Kind.Nothing) : new(Kind.Ending, ending);

    /// <summary>Runs a nested task to its end, as a part of this one.</summary>
    public static Wait For(IEnumerator<Wait> nested) => new(Kind.Nested, nested);

    internal IEnumerator<Wait>? NestedTask => kind == Kind.Nested ? (IEnumerator<Wait>)subject! : null;

    /// <summary>Puts a wrapper that holds for a whole task around its nested ones too.</summary>
    internal Wait Wrap(Func<IEnumerator<Wait>, IEnumerator<Wait>> wrapper) =>
        NestedTask is { } nested ? For(wrapper(nested)) : this;

    /// <summary>A wait for a condition, which may never come once the guard has failed, ends with it.</summary>
    internal Wait GuardedBy(Func<bool> holds)
    {
        if (kind is not (Kind.Until or Kind.While)) return this;
        var inner = guard;
        return new(kind, subject, text: text, guard: inner == null ? holds : () => holds() && inner());
    }

    /// <summary>The condition as it is written, and where; nothing for a wait that may last.</summary>
    internal (string Text, MethodInfo Origin)? Awaited =>
        text == null ? null : ($"{(kind == Kind.While ? "while" : "until")} {text}", ((Func<bool>)subject!).Method);

    internal bool IsOver(in Moment begun, in Moment now) => kind switch
    {
        Kind.Frame => now.Tick > begun.Tick,
        Kind.Seconds => now.Tick > begun.Tick && now.Time >= begun.Time + seconds,
        Kind.Until or Kind.While when guard?.Invoke() == false => true,
        Kind.Until => ((Func<bool>)subject!)(),
        Kind.While => !((Func<bool>)subject!)(),
        Kind.Ending => ((IEnding)subject!).HasEnded,
        _ => true,
    };
}

/// <summary>A point on the clock of a phase.</summary>
readonly record struct Moment(int Tick, double Time);
