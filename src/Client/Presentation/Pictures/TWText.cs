namespace Ostrevan.Client;

/// <summary>A text that fades when it changes, and can go round through several.</summary>
public sealed class TWText : VyrnBehaviour
{
    const float DefaultFade = 0.2f;

    Tween? alphaTween;

    /// <summary>The running change of text, or the wait for the next one.</summary>
    TaskHandle change;

    public required Label TargetText { get; set; }
    public float FadeDuration { get; set; } = 0.15f;

    /// <summary>Shows the text as it is, without looking it up.</summary>
    public void SetText(string text) => TargetText.Text = text;

    public void SetLocalizedText(string key, params object?[] arguments) => TargetText.SetLocalizedText(key, arguments);

    public void SetTextFadeUsingComponentValue(string key) => SetTextFade(key, FadeDuration);

    public void SetTextFade(string key, float fadeDuration = DefaultFade) =>
        change = Engine.Tasks.StartSingle(BeginFadeText(key, fadeDuration), change, under: Object);

    public IEnumerator<Wait> BeginFadeText(string key, float duration)
    {
        yield return Wait.For(FadeOut(duration / 2));
        TargetText.SetLocalizedText(key);
        yield return Wait.For(FadeIn(duration / 2));
    }

    /// <summary>Shows the keys in turn. A single one stays, without a fade.</summary>
    public void CycleText(IEnumerable<string>? keys, int intervalSeconds)
    {
        if (keys == null) return;
        change.Kill();
        alphaTween.SafeStop();
        TargetText.Alpha = 1;
        string[] texts = [.. keys];
        if (texts.Length > 1) change = Engine.Tasks.Start(CycleAsync(texts, intervalSeconds), under: Object);
        else if (texts is [var only]) TargetText.SetLocalizedText(only);
        else SetText("");
    }

    public Tween FadeOut(float duration, Action? onComplete = null) => Fade(1, 0, duration, onComplete);
    public Tween FadeIn(float duration, Action? onComplete = null) => Fade(0, 1, duration, onComplete);

    IEnumerator<Wait> CycleAsync(string[] keys, int intervalSeconds)
    {
        for (var index = 0; ; index = (index + 1) % keys.Length)
        {
            yield return Wait.For(FadeOut(DefaultFade / 2));
            TargetText.SetLocalizedText(keys[index]);
            FadeIn(DefaultFade / 2);
            yield return Wait.Seconds(intervalSeconds);
        }
    }

    Tween Fade(float from, float to, float duration, Action? onComplete) =>
        alphaTween = Engine.Tweens.Start(TargetText, Tweened.Alpha, from, to, duration, new TweenOptions(OnDone: onComplete));
}
