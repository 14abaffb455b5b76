namespace Ostrevan.Client;

public sealed class RawImageAlphaMenuTransition : MenuTransition
{
    TaskHandle activeTransition;

    public RawImage? rawImageRef { get; set; }
    public float Duration { get; set; } = 0.25f;
    public float StartAlpha { get; set; }
    public float EndAlpha { get; set; } = 1;

    protected override void OnCreated() => SetAlpha(StartAlpha);

    public override TaskHandle BeginTransition()
    {
        InstantReset();
        return activeTransition = Engine.Tasks.Start(RunAsync());
    }

    public override void InstantReset()
    {
        KillTransition();
        if (StartAlpha >= 0) SetAlpha(StartAlpha);
    }

    public override void InstantSkip()
    {
        KillTransition();
        if (EndAlpha >= 0) SetAlpha(EndAlpha);
    }

    public override void KillTransition() => activeTransition.Kill();

    IEnumerator<Wait> RunAsync()
    {
        if (StartAlpha == EndAlpha) yield break;
        if (rawImageRef == null)
        {
            Debug.LogError($"rawImageRef is null on {Place}");
            yield break;
        }
        for (var elapsed = 0f; elapsed < Duration;)
        {
            elapsed += Engine.Clock.Delta;
            SetAlpha(StartAlpha + (EndAlpha - StartAlpha) * Math.Clamp(elapsed / Duration, 0, 1));
            yield return Wait.NextFrame;
        }
        SetAlpha(EndAlpha);
    }

    void SetAlpha(float alpha)
    {
        if (rawImageRef.Exists()) rawImageRef!.Alpha = alpha;
    }
}

public sealed class UiGraphicColorTransition : TweenedTransition
{
    public Graphic TargetImage { get; set; } = null!;
    public Color TargetColor { get; set; } = Color.White;
    public float duration { get; set; } = 0.5f;

    public override TaskHandle BeginTransition() => BeginTransitionWithCallback(null);

    public TaskHandle BeginTransitionWithCallback(Action? onComplete) =>
        ActiveTransitionHandle = Engine.Tasks.Start(RunAsync(onComplete));

    public override void InstantSkip()
    {
        KillTransition();
        TargetImage.Color = TargetColor;
    }

    IEnumerator<Wait> RunAsync(Action? onComplete)
    {
        yield return Wait.For(Finish(Add(Engine.Tweens.Start(TargetImage, Tweened.Color, TargetColor, duration))));
        onComplete?.Invoke();
    }
}
