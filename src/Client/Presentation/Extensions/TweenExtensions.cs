namespace Ostrevan.Client;

/// <summary>Waits for tweens and ends them on a condition.</summary>
public static class TweenExtensions
{
    const TweenStatus Moving = TweenStatus.Running | TweenStatus.Paused, Done = TweenStatus.Cancelled | TweenStatus.Finished;

    public static bool SafeIsRunning(this Tween? tween) => tween is { IsRunning: true };
    public static void SafeStop(this Tween? tween) => tween?.Stop();

    /// <summary>Stops the tween where it is as soon as the condition holds. It is not asked before the tween moves.</summary>
    public static TaskHandle CancelWith(this Tween? tween, Component owner, Func<bool>? predicate, TweenStatus doneFlags = Done) =>
        Engine.Current.Tasks.Start(EndWhenAsync(tween, predicate, doneFlags, static moving => moving.Stop()), under: owner.Object);

    /// <summary>Takes the tween to its end as soon as the condition holds.</summary>
    public static TaskHandle SkipNowWith(this Tween? tween, Component owner, Func<bool>? predicate, TweenStatus doneFlags = Done) =>
        Engine.Current.Tasks.Start(EndWhenAsync(tween, predicate, doneFlags, static moving => moving.Finish()), under: owner.Object);

    /// <summary>Ends at the end of a frame, or with its owner.</summary>
    public static TaskHandle WaitUntilDone(this Tween? tween, Component owner, TweenStatus doneFlags = Done) =>
        Engine.Current.Tasks.Start(WaitAsync(tween, doneFlags), TaskPhase.EndOfFrame, owner.Object);

    public static TaskHandle WaitUntilDone(this Tween? tween, TweenStatus doneFlags = Done) =>
        Engine.Current.Tasks.Start(WaitAsync(tween, doneFlags));

    static IEnumerator<Wait> WaitAsync(Tween? tween, TweenStatus doneFlags)
    {
        yield return Wait.While(() => tween != null && (tween.Status & doneFlags) == 0);
    }

    static IEnumerator<Wait> EndWhenAsync(Tween? tween, Func<bool>? predicate, TweenStatus doneFlags, Action<Tween> end)
    {
        if (tween == null || predicate == null) yield break;
        while (true)
        {
            if ((tween.Status & Moving) != 0 && predicate())
            {
                end(tween);
                yield break;
            }
            if ((tween.Status & doneFlags) != 0) yield break;
            yield return Wait.NextFrame;
        }
    }
}
