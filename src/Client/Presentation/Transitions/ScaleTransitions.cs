using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Transitions that scale something and fade a group before, after or meanwhile.</summary>
public abstract class ScaleTransition : TweenedTransition
{
    public CanvasGroup? ContentCanvasGroup { get; set; }
    public Transform TransformToScale { get; set; } = null!;
    public Vector3 StartScale { get; set; } = new(1, 0, 0);
    public Vector3 EndScale { get; set; } = Vector3.One;
    public float ScaleDuration { get; set; } = 0.25f;
    public float FadeDuration { get; set; }
    public float StartAlpha { get; set; }
    public float EndAlpha { get; set; } = 1;
    public float InputActivationDelay { get; set; }

    protected Tween Scale(Ease ease = Ease.Linear) =>
        Add(Engine.Tweens.Start(TransformToScale, Tweened.LocalScale, EndScale, ScaleDuration, new TweenOptions(ease)));

    protected void Set(float alpha, Vector3 scale)
    {
        SetAlpha(ContentCanvasGroup, alpha);
        TransformToScale.LocalScale = scale;
    }
}

public sealed class FadeThenScaleMenuTransition : ScaleTransition
{
    public FadeThenScaleMenuTransition() => (StartAlpha, EndAlpha) = (1, 0);

    public override TaskHandle BeginTransition() =>
        ActiveTransitionHandle = Engine.Tasks.StartSingle(RunAsync(), ActiveTransitionHandle, SingleRule.Replace);

    public override void InstantReset()
    {
        KillTransition();
        Set(StartAlpha, StartScale);
    }

    public override void InstantSkip()
    {
        KillTransition();
        Set(EndAlpha, EndScale);
    }

    IEnumerator<Wait> RunAsync()
    {
        if (ContentCanvasGroup is { } group && FadeDuration > 0)
        {
            group.Alpha = StartAlpha;
            group.Object.SetActive(true);
            yield return Wait.For(Finish(Fade(group, EndAlpha, FadeDuration)));
        }
        TransformToScale.LocalScale = StartScale;
        yield return Wait.For(Finish(Scale()));
        if (InputActivationDelay > 0) yield return Wait.Seconds(InputActivationDelay);
    }
}

public sealed class ScaleThenFadeMenuTransition : ScaleTransition
{
    public override TaskHandle BeginTransition()
    {
        KillTransition();
        return ActiveTransitionHandle = Engine.Tasks.Start(RunAsync());
    }

    IEnumerator<Wait> RunAsync()
    {
        if (ContentCanvasGroup is { } hidden)
        {
            hidden.Alpha = StartAlpha;
            if (StartAlpha == 0) hidden.Object.SetActive(false);
        }
        TransformToScale.LocalScale = StartScale;
        yield return Wait.For(Finish(Scale()));
        if (ContentCanvasGroup is { } group && FadeDuration > 0)
        {
            group.Object.SetActive(true);
            yield return Wait.For(Finish(Fade(group, EndAlpha, FadeDuration)));
        }
        if (InputActivationDelay > 0) yield return Wait.Seconds(InputActivationDelay);
    }
}

public sealed class ScaleAndFadeMenuTransition : ScaleTransition
{
    public ScaleAndFadeMenuTransition()
    {
        StartScale = Vector3.One;
        EndScale = Vector3.Zero;
        StartAlpha = 1;
        EndAlpha = 0;
        FadeDuration = 0.25f;
    }

    public Ease ScaleEaseType { get; set; } = Ease.Linear;
    public float FadeDelay { get; set; }

    public override TaskHandle BeginTransition()
    {
        KillTransition();
        return ActiveTransitionHandle = Engine.Tasks.Start(RunAsync());
    }

    public override void InstantSkip()
    {
        KillTransition();
        Set(EndAlpha, EndScale);
    }

    IEnumerator<Wait> RunAsync()
    {
        Set(StartAlpha, StartScale);
        var scale = Scale(ScaleEaseType);
        if (ContentCanvasGroup is { } group && FadeDuration > 0)
            yield return Wait.For(Finish(Fade(group, EndAlpha, FadeDuration, FadeDelay)));
        yield return Wait.For(Finish(scale));
        yield return Wait.Seconds(InputActivationDelay);
    }
}
