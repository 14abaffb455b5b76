using System.Numerics;

namespace Ostrevan.Client;

public sealed class SlideAndFadeMenuTransition : SlideMenuTransition
{
    public CanvasGroup? ContentCanvasGroup { get; set; }
    public float FadeDuration { get; set; } = 0.25f;
    public float FadeDelay { get; set; }
    public float StartAlpha { get; set; }
    public float EndAlpha { get; set; } = 1;
    public bool CanDisableIfNoAlpha { get; set; } = true;

    /// <summary>Lets content leave for one side, and come back from there.</summary>
    /// <param name="away">How far it goes, in widths and heights of its place.</param>
    public static (SlideAndFadeMenuTransition Show, SlideAndFadeMenuTransition Hide) AddTo(SceneObject content, Vector2 away)
    {
        var alpha = new CanvasGroup();
        var show = Create(away, Vector2.Zero, 0, 1);
        var hide = Create(Vector2.Zero, away, 1, 0);
        foreach (var part in (Component[])[alpha, show, hide]) content.Add(part);
        return (show, hide);

        SlideAndFadeMenuTransition Create(Vector2 start, Vector2 end, float startAlpha, float endAlpha) => new()
        {
            TransformToSlide = (RectTransform)content.Transform, ContentCanvasGroup = alpha, SlideTransitionCurve = Curve.EaseOut,
            StartAlpha = startAlpha, EndAlpha = endAlpha, AnchorMinStart = start, AnchorMaxStart = start + Vector2.One,
            AnchorMinEnd = end, AnchorMaxEnd = end + Vector2.One,
        };
    }

    public override TaskHandle BeginReverseTransition() =>
        throw new NotSupportedException($"{nameof(SlideAndFadeMenuTransition)} cannot be played backwards.");

    public override void InstantReset()
    {
        base.InstantReset();
        if (!ApplyStartValues || ContentCanvasGroup is not { } group) return;
        group.Alpha = StartAlpha;
        if (StartAlpha == 0 && CanDisableIfNoAlpha) group.Object.SetActive(false);
    }

    public override void InstantSkip()
    {
        base.InstantSkip();
        if (ContentCanvasGroup is not { } group) return;
        group.Alpha = EndAlpha;
        group.Object.SetActive(EndAlpha != 0 || !CanDisableIfNoAlpha);
    }

    protected override IEnumerator<Wait> SlideAsync(Action? onComplete)
    {
        InstantReset();
        var slide = Slide(AnchorMinEnd, AnchorMaxEnd);
        if (ContentCanvasGroup is { } group && FadeDuration > 0)
        {
            group.Object.SetActive(true);
            yield return Wait.For(Finish(Fade(group, EndAlpha, FadeDuration, FadeDelay)));
            if (EndAlpha == 0 && CanDisableIfNoAlpha) group.Object.SetActive(false);
        }
        yield return Wait.For(Finish(slide));
        if (InputActivationDelay > 0) yield return Wait.Seconds(InputActivationDelay);
        onComplete?.Invoke();
    }
}
