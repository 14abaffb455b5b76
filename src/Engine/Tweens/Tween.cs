namespace Tabletop;

public enum TweenLoop { None, Restart, PingPong }

[Flags]
public enum TweenStatus { Delayed = 0, Running = 1, Cancelled = 2, Paused = 4, Finished = 8 }

/// <summary>A property that tweens can move: how to read, write and mix its values.</summary>
public sealed record TweenProperty<TTarget, TValue>(
    string Name, Func<TTarget, TValue> Get, Action<TTarget, TValue> Set, Func<TValue, TValue, float, TValue> Mix)
    where TTarget : EngineObject;

/// <summary>How a tween runs; the default is linear, at once, without repeat, in scaled time.</summary>
/// <param name="LoopCount">How often a loop runs; 0 is without end.</param>
/// <param name="OnStart">Called when the delay is over.</param>
/// <param name="OnDone">Called at the end, and by <see cref="Tween.Finish"/>, but not when the tween is stopped.</param>
public sealed record TweenOptions(
    Ease Ease = Ease.Linear, float Delay = 0, TweenLoop Loop = TweenLoop.None, int LoopCount = 0,
    bool ObeysTimeScale = true, Action? OnStart = null, Action? OnDone = null)
{
    public static readonly TweenOptions Default = new();
}

/// <summary>A value on its way. Stays readable after its end.</summary>
public abstract class Tween : IEnding
{
    readonly float duration;
    readonly TweenOptions options;
    float passed;

    private protected Tween(EngineObject target, string property, float duration, TweenOptions options)
    {
        Target = target;
        Property = property;
        this.duration = duration;
        this.options = options;
        Rewind();
    }

    public EngineObject Target { get; }
    public string Property { get; }
    public TweenStatus Status { get; private set; }

    /// <summary>Neither cancelled nor finished; a delayed or paused tween runs too.</summary>
    public bool IsRunning => (Status & (TweenStatus.Cancelled | TweenStatus.Finished)) == 0;
    public bool HasEnded => !IsRunning;
    public float Progress => duration <= 0 ? HasBegun ? 1 : 0 : Math.Clamp(passed / duration, 0, 1);

    internal bool HasBegun { get; private set; }
    internal bool IsDelayed => !HasBegun && options.Delay > 0;

    internal void Rewind() => (Status, HasBegun, passed) = (TweenStatus.Delayed, false, -options.Delay);

    /// <summary>The value stays where it is; nothing is called.</summary>
    public void Stop()
    {
        if (IsRunning) Status = TweenStatus.Cancelled;
    }

    /// <summary>Jumps to the end, also out of the delay, and calls what was to be called there.</summary>
    public void Finish()
    {
        if (!IsRunning) return;
        if (!HasBegun) Begin();
        End();
    }

    public void Pause()
    {
        if (IsRunning) Status |= TweenStatus.Paused;
    }

    public void Resume() => Status &= ~TweenStatus.Paused;

    /// <summary>True when the tween begins to move in this step.</summary>
    internal bool Advance(float delta, float realDelta)
    {
        if ((Status & TweenStatus.Paused) != 0) return false;
        passed += options.ObeysTimeScale ? delta : realDelta;
        return !HasBegun && passed >= 0;
    }

    internal void Begin()
    {
        HasBegun = true;
        Status |= TweenStatus.Running;
        TakeStart();
        options.OnStart?.Invoke();
    }

    internal void Move()
    {
        if (!HasBegun || Status != TweenStatus.Running) return;
        if (duration > 0 && options.Loop != TweenLoop.None && !IsLastRound())
        {
            var round = (int)(passed / duration);
            var share = passed / duration - round;
            Apply(options.Ease.At(options.Loop == TweenLoop.PingPong && round % 2 == 1 ? 1 - share : share));
            return;
        }
        if (passed >= duration * Rounds) End();
        else Apply(options.Ease.At(passed / duration));
    }

    int Rounds => options.Loop == TweenLoop.None ? 1 : options.LoopCount;
    bool IsLastRound() => options.LoopCount > 0 && passed >= duration * options.LoopCount;

    void End()
    {
        passed = Math.Max(passed, duration);
        var endsAtStart = options is { Loop: TweenLoop.PingPong, LoopCount: > 0 } && options.LoopCount % 2 == 0;
        Apply(endsAtStart ? 0 : options.Ease == Ease.Punch ? 0 : 1);
        Status = TweenStatus.Finished;
        options.OnDone?.Invoke();
    }

    private protected abstract void TakeStart();
    private protected abstract void Apply(float share);
}

sealed class Tween<TTarget, TValue>(TTarget target, TweenProperty<TTarget, TValue> property, Func<TValue>? from, TValue to,
    float duration, TweenOptions options) : Tween(target, property.Name, duration, options) where TTarget : EngineObject
{
    TValue start = default!;

    private protected override void TakeStart() => start = from == null ? property.Get(target) : from();
    private protected override void Apply(float share) => property.Set(target, property.Mix(start, to, share));
}
