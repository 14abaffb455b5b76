namespace Ostrevan.Client;

/// <summary>Several rewards that take turns in one place, with a fade between them.</summary>
static class RewardCycle
{
    /// <param name="show">Puts a reward in place; the wait lasts until it can be seen.</param>
    public static IEnumerator<Wait> RunAsync(
        IReadOnlyList<ResourceChange?> changes, CanvasGroup? group, Func<ResourceChange, Wait> show, float showSeconds, float fadeSeconds)
    {
        for (var index = 0; ; index = (index + 1) % changes.Count)
        {
            if (changes[index] is { } change)
            {
                yield return show(change);
                yield return Wait.For(FadeAsync(group, 1, fadeSeconds));
                yield return Wait.Seconds(showSeconds);
                yield return Wait.For(FadeAsync(group, 0, fadeSeconds));
            }
            yield return Wait.NextFrame;
        }
    }

    static IEnumerator<Wait> FadeAsync(CanvasGroup? group, float target, float seconds)
    {
        if (!group.Exists()) yield break;
        var start = group.Alpha;
        for (var left = start == target ? 0 : seconds; left > 0; left -= Engine.Current.Clock.Delta)
        {
            group.Alpha = target + (start - target) * (left / seconds);
            yield return Wait.NextFrame;
        }
        group.Alpha = target;
    }
}
