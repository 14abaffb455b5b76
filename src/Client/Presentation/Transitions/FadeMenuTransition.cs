namespace Ostrevan.Client;

/// <summary>A start or end below 0 stands for the alpha that the target has when the transition begins.</summary>
public sealed class FadeMenuTransition : MenuTransition
{
    TaskHandle activeTransition;

    public CanvasGroupController? MenuCanvasController { get; set; }
    public float Delay { get; set; }
    public float Duration { get; set; } = 0.25f;
    public float StartAlpha { get; set; }
    public float EndAlpha { get; set; } = 1;
    /// <summary>Whether an invisible target is switched off.</summary>
    public bool CanDisableIfNoAlpha { get; set; }
    public CanvasGroupController? TargetCanvasController => MenuCanvasController;

    public override TaskHandle BeginTransition() => Begin(FadeAsync());
    public override TaskHandle BeginReverseTransition() => Begin(FadeBackAsync());
    public override void KillTransition() => activeTransition.Kill();

    public override void InstantReset()
    {
        if (!MenuCanvasController.Exists()) return;
        if (StartAlpha >= 0) MenuCanvasController!.SetAlpha(StartAlpha);
        if (StartAlpha == 0 && CanDisableIfNoAlpha) MenuCanvasController!.Object.SetActive(false);
    }

    public override void InstantSkip()
    {
        if (!MenuCanvasController.Exists()) return;
        if (EndAlpha >= 0) MenuCanvasController!.SetAlpha(EndAlpha);
        MenuCanvasController!.Object.SetActive(EndAlpha != 0 || !CanDisableIfNoAlpha);
    }

    TaskHandle Begin(IEnumerator<Wait> fade)
    {
        KillTransition();
        return activeTransition = Engine.Tasks.Start(fade, under: Object);
    }

    IEnumerator<Wait> FadeAsync()
    {
        if (!MenuCanvasController.Exists()) yield break;
        var target = MenuCanvasController!;
        var from = StartAlpha >= 0 ? StartAlpha : target.Alpha;
        var to = EndAlpha >= 0 ? EndAlpha : target.Alpha;
        if (from == to) yield break;
        target.SetAlpha(from);
        if (Delay > 0) yield return Wait.Seconds(Delay);
        yield return Wait.For(FadeAsync(target, from, to));
    }

    IEnumerator<Wait> FadeBackAsync()
    {
        if (!MenuCanvasController.Exists()) yield break;
        var target = MenuCanvasController!;
        var from = EndAlpha >= 0 ? EndAlpha : target.Alpha;
        var to = StartAlpha >= 0 ? StartAlpha : 1 - EndAlpha;
        if (from != to) yield return Wait.For(FadeAsync(target, from, to));
    }

    IEnumerator<Wait> FadeAsync(CanvasGroupController target, float from, float to)
    {
        if (!target.Exists()) yield break;
        target.Object.SetActive(true);
        yield return Wait.For(target.BeginFade(from, to, Duration * Math.Min(Math.Abs(to - from), 1)));
        if (!target.Exists()) yield break;
        target.SetAlpha(to);
        if (to == 0 && CanDisableIfNoAlpha) target.Object.SetActive(false);
    }
}
