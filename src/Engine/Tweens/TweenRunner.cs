namespace Tabletop;

/// <summary>Moves all tweens. A tween that begins to move ends the one that moved the same property of the same target,
/// without calling its completion; one whose target is destroyed ends as cancelled.</summary>
public sealed class TweenRunner
{
    readonly List<Tween> tweens = [];
    readonly Clock clock;

    internal TweenRunner(FrameSteps steps, Clock clock)
    {
        this.clock = clock;
        steps.Add(FrameStep.Tweens, Step);
    }

    /// <summary>Moves a property from its value at the beginning to <paramref name="to"/>.</summary>
    public Tween Start<TTarget, TValue>(TTarget target, TweenProperty<TTarget, TValue> property, TValue to, float duration,
        TweenOptions? options = null) where TTarget : EngineObject =>
        Add(new Tween<TTarget, TValue>(target, property, null, to, duration, options ?? TweenOptions.Default));

    public Tween Start<TTarget, TValue>(TTarget target, TweenProperty<TTarget, TValue> property, TValue from, TValue to,
        float duration, TweenOptions? options = null) where TTarget : EngineObject =>
        Add(new Tween<TTarget, TValue>(target, property, () => from, to, duration, options ?? TweenOptions.Default));

    /// <summary>Calls back with every value between two numbers. Several may run for one owner.</summary>
    public Tween Start(EngineObject owner, float from, float to, float duration, Action<float> onValue, TweenOptions? options = null)
    {
        var property = new TweenProperty<EngineObject, float>("", _ => from, (_, value) => onValue(value), Mixing.Float);
        return Add(new Tween<EngineObject, float>(owner, property, null, to, duration, options ?? TweenOptions.Default));
    }

    /// <summary>Runs a tween once more, from the value that its property has by then.</summary>
    public void Restart(Tween tween)
    {
        tween.Rewind();
        Add(tween);
    }

    /// <summary>All tweens of an object, its components included, or of one component.</summary>
    public IEnumerable<Tween> Of(EngineObject target) =>
        tweens.Where(tween =>
            tween.IsRunning && (tween.Target == target || tween.Target is Component part && part.Object == target)).ToArray();

    public void Stop(EngineObject target, string? property = null)
    {
        foreach (var tween in Of(target))
            if (property == null || tween.Property == property) tween.Stop();
    }

    public void Finish(EngineObject target)
    {
        foreach (var tween in Of(target)) tween.Finish();
    }

    public void Pause(EngineObject target)
    {
        foreach (var tween in Of(target)) tween.Pause();
    }

    Tween Add(Tween tween)
    {
        // At once, or the old one could still end in this frame and start what follows it.
        if (!tween.IsDelayed) EndOthers(tween, static other => !other.IsDelayed);
        if (!tweens.Contains(tween)) tweens.Add(tween);
        return tween;
    }

    void Step()
    {
        var count = tweens.Count;
        for (var i = 0; i < count; i++)
        {
            try
            {
                Step(tweens[i]);
            }
            catch (Exception exception)
            {
                tweens[i].Stop();
                Log.Error($"A tween of {tweens[i].Property} failed: {exception.Message}", exception);
            }
        }
        tweens.RemoveAll(static tween => tween.HasEnded);
    }

    void Step(Tween tween)
    {
        if (!tween.Target.Exists()) tween.Stop();
        if (tween.HasEnded) return;
        if (tween.Advance(clock.Delta, clock.RealDelta))
        {
            EndOthers(tween, static other => other.HasBegun);
            tween.Begin();
        }
        tween.Move();
    }

    void EndOthers(Tween next, Predicate<Tween> isMoving)
    {
        if (next.Property == "") return;
        foreach (var tween in tweens)
            if (tween != next && isMoving(tween) && tween.Target == next.Target && tween.Property == next.Property) tween.Stop();
    }
}
