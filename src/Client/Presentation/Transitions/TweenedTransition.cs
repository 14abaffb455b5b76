namespace Ostrevan.Client;

/// <summary>A transition made of tweens, which end with it.</summary>
public abstract class TweenedTransition : MenuTransition
{
    readonly List<Tween> activeTweens = [];

    protected TaskHandle ActiveTransitionHandle { get; set; }

    public override void KillTransition()
    {
        ActiveTransitionHandle.Kill();
        foreach (var tween in activeTweens) tween.Stop();
        activeTweens.Clear();
    }

    protected Tween Add(Tween tween)
    {
        activeTweens.Add(tween);
        return tween;
    }

    protected IEnumerator<Wait> Finish(Tween tween)
    {
        yield return Wait.For(tween);
        activeTweens.Remove(tween);
    }

    protected Tween Fade(CanvasGroup group, float alpha, float duration, float delay = 0) =>
        Add(Engine.Tweens.Start(group, Tweened.GroupAlpha, alpha, duration, new TweenOptions(Delay: delay)));

    protected static void SetAlpha(CanvasGroup? group, float alpha)
    {
        if (group != null) group.Alpha = alpha;
    }
}
