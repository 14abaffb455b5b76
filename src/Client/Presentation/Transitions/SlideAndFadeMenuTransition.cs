namespace Ostrevan.Client;

public sealed class SlideAndFadeMenuTransition : SlideMenuTransition
{
    public CanvasGroup? ContentCanvasGroup { get; set; }
    public float FadeDuration { get; set; } = 0.25f;
    public float FadeDelay { get; set; }
    public float StartAlpha { get; set; }
    public float EndAlpha { get; set; } = 1;
    public bool CanDisableIfNoAlpha { get; set; } = true;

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
