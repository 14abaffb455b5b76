namespace Ostrevan.Client;

/// <summary>Fades a panel and switches its input. A "rate" is the seconds that a full fade takes; a fade that replaces
/// another never calls that one's callback.</summary>
public sealed class CanvasGroupController : VyrnBehaviour
{
    public CanvasGroup? CanvasGroup { get; set; }
    public TaskHandle AlphaCoroutineHandle { get; private set; }
    public float Alpha => CanvasGroup?.Alpha ?? 0;

    public void Activate() => SetInput(true);
    public void Deactivate() => SetInput(false);
    public void EnableRaycasts() => SetRaycasts(true);
    public void DisableRaycasts() => SetRaycasts(false);

    public void SetAlpha(float value)
    {
        if (CanvasGroup == null) return;
        AlphaCoroutineHandle.Kill();
        CanvasGroup.Alpha = Math.Clamp(value, 0, 1);
    }

    public TaskHandle BeginFade(float startAlpha, float endAlpha, float duration, Action? callback = null)
    {
        if (CanvasGroup is not { } group) return AlphaCoroutineHandle;
        SetAlpha(startAlpha);
        var before = AlphaCoroutineHandle;
        var fade = Engine.Tasks.Start(FadeAsync(group, endAlpha, duration, callback).PausedWith(this), under: Object);

        // The callback of a fade that is over at once may have begun the next one.
        if (AlphaCoroutineHandle == before) AlphaCoroutineHandle = fade;
        return fade;
    }

    public TaskHandle BeginFadeByRate(float startAlpha, float endAlpha, float rate, Action? callback = null) =>
        BeginFade(startAlpha, endAlpha, Math.Abs(endAlpha - startAlpha) * rate, callback);

    public TaskHandle BeginFadeByRate(float alpha, float rate, Action? callback = null) =>
        BeginFadeByRate(Alpha, alpha, rate, callback);

    public TaskHandle BeginFadeInByRate(float rate, Action? callback = null) => FadeTo(1, rate, callback);
    public TaskHandle BeginFadeOutByRate(float rate, Action? callback = null) => FadeTo(0, rate, callback);

    /// <summary>One content goes before the other comes.</summary>
    public void BeginSwapByRate(float rate, Action change) => BeginFadeOutByRate(rate, () =>
    {
        change();
        BeginFadeInByRate(rate);
    });

    /// <summary>Input ends at once and comes back, whole, only when a fade to the visible state is over.</summary>
    public TaskHandle BeginSetActivatedStateAndFade(bool activated, float duration, bool onlyRaycasts)
    {
        if (onlyRaycasts) DisableRaycasts();
        else Deactivate();
        return BeginFade(Alpha, activated ? 1 : 0, duration, activated ? Activate : null);
    }

    TaskHandle FadeTo(float alpha, float rate, Action? callback)
    {
        BeginFade(Alpha, alpha, Math.Abs((alpha - Alpha) * rate), callback);
        return AlphaCoroutineHandle;
    }

    IEnumerator<Wait> FadeAsync(CanvasGroup group, float target, float duration, Action? callback)
    {
        var start = group.Alpha;
        var begun = Engine.Clock.Time;
        while (Engine.Clock.Time - begun < duration)
        {
            yield return Wait.NextFrame;
            if (!group.Exists()) yield break;
            var share = Math.Clamp((float)(Engine.Clock.Time - begun) / duration, 0, 1);
            group.Alpha = start + share * (target - start);
        }
        group.Alpha = target;
        callback?.Invoke();
    }

    void SetInput(bool isOn)
    {
        if (CanvasGroup == null) return;
        CanvasGroup.Interactable = CanvasGroup.BlocksRaycasts = isOn;
    }

    void SetRaycasts(bool isOn)
    {
        if (CanvasGroup != null) CanvasGroup.BlocksRaycasts = isOn;
    }
}
