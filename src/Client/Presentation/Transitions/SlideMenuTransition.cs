using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Moves the anchors of a rectangle.</summary>
public class SlideMenuTransition : TweenedTransition
{
    public RectTransform TransformToSlide { get; set; } = null!;
    public bool ApplyStartValues { get; set; } = true;
    public float SlideDuration { get; set; } = 0.25f;
    public float SlideDelay { get; set; }
    public float InputActivationDelay { get; set; }
    public Curve SlideTransitionCurve { get; set; }
    public Ease SlideEaseType { get; set; } = Ease.Linear;
    public Vector2 AnchorMinStart { get; set; }
    public Vector2 AnchorMaxStart { get; set; } = Vector2.One;
    public Vector2 AnchorMinEnd { get; set; }
    public Vector2 AnchorMaxEnd { get; set; } = Vector2.One;

    /// <summary>The curve speaks only where no ease is set.</summary>
    public Ease EaseType => SlideEaseType == Ease.Linear ? SlideEaseType = ToTweenEaseType(SlideTransitionCurve) : SlideEaseType;

    public override TaskHandle BeginTransition() => BeginTransitionWithCallback(null);

    public TaskHandle BeginTransitionWithCallback(Action? onComplete) =>
        ActiveTransitionHandle = Engine.Tasks.Start(SlideAsync(onComplete));

    public override TaskHandle BeginReverseTransition()
    {
        KillTransition();
        if (ApplyStartValues) SetAnchors(AnchorMinEnd, AnchorMaxEnd);
        return ActiveTransitionHandle = Engine.Tasks.Start(SlideToAsync(AnchorMinStart, AnchorMaxStart));
    }

    public override void InstantReset()
    {
        KillTransition();
        if (ApplyStartValues) SetAnchors(AnchorMinStart, AnchorMaxStart);
    }

    public override void InstantSkip()
    {
        KillTransition();
        SetAnchors(AnchorMinEnd, AnchorMaxEnd);
    }

    protected virtual IEnumerator<Wait> SlideAsync(Action? onComplete)
    {
        InstantReset();
        yield return Wait.For(SlideToAsync(AnchorMinEnd, AnchorMaxEnd));
        onComplete?.Invoke();
    }

    protected Tween Slide(Vector2 min, Vector2 max) =>
        Add(Engine.Tweens.Start(TransformToSlide, Tweened.Anchors, (min, max), SlideDuration, new TweenOptions(EaseType, SlideDelay)));

    IEnumerator<Wait> SlideToAsync(Vector2 min, Vector2 max)
    {
        yield return Wait.For(Finish(Slide(min, max)));
        if (InputActivationDelay > 0) yield return Wait.Seconds(InputActivationDelay);
    }

    void SetAnchors(Vector2 min, Vector2 max) => (TransformToSlide.AnchorMin, TransformToSlide.AnchorMax) = (min, max);
}
