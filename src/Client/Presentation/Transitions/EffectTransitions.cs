namespace Ostrevan.Client;

/// <summary>Plays a state of an animator to its end.</summary>
public sealed class AnimatorMenuTransition : MenuTransition
{
    public Animator MenuAnimator { get; set; } = null!;
    public string AnimatorStateName { get; set; } = "Show";
    public bool DisableAnimatorOnComplete { get; set; } = true;

    public override TaskHandle BeginTransition() => Engine.Tasks.Start(RunAsync());

    public override void KillTransition()
    {
    }

    IEnumerator<Wait> RunAsync()
    {
        MenuAnimator.Enabled = true;
        MenuAnimator.CrossFade(AnimatorStateName, 0);
        do yield return Wait.NextFrame;
        while (MenuAnimator.Exists() && MenuAnimator.GetState().NormalizedTime < 1);
        if (MenuAnimator.Exists() && DisableAnimatorOnComplete) MenuAnimator.Enabled = false;
    }
}

/// <summary>Lets a panel dissolve or take shape. A start or end below 0 stands for what the panel shows then.</summary>
public sealed class DissolveMenuTransition : MenuTransition
{
    TaskHandle activeTransition;

    public GroupEffect? MenuDissolve { get; set; }
    public float Duration { get; set; } = 0.15f;
    public float StartDissolveEffect { get; set; }
    public float EndDissolveEffect { get; set; } = 1;

    public override TaskHandle BeginTransition() =>
        activeTransition = Engine.Tasks.StartSingle(RunAsync(), activeTransition, SingleRule.Keep);

    public override void KillTransition() => activeTransition.Kill();

    public override void InstantReset()
    {
        if (MenuDissolve != null) MenuDissolve.Dissolve = StartDissolveEffect;
    }

    IEnumerator<Wait> RunAsync()
    {
        if (MenuDissolve is not { } effect)
        {
            Debug.LogError($"MenuDissolve is null on {Place}");
            yield break;
        }
        var start = StartDissolveEffect < 0 ? effect.Dissolve : StartDissolveEffect;
        var end = EndDissolveEffect < 0 ? effect.Dissolve : EndDissolveEffect;
        if (start == end) yield break;
        effect.Dissolve = start;
        for (var elapsed = 0f; elapsed < Duration; elapsed += Engine.Clock.Delta)
        {
            var share = Math.Clamp(elapsed / Duration, 0, 1);
            effect.Dissolve = start > end ? Math.Clamp(1 - share * (end + 1), 0, 1) : share * end;
            yield return Wait.NextFrame;
            if (!effect.Exists()) yield break;
        }
        effect.Dissolve = end;
    }
}

/// <summary>Plays particles for as long as the longest of them, or for a given time.</summary>
public sealed class PlayUIParticleMenuTransition : MenuTransition
{
    public ParticleSystem Effect { get; set; } = null!;
    /// <summary>Above 0, this many seconds.</summary>
    public float OverrideTransitionTime { get; set; } = -1;

    public override TaskHandle BeginTransition()
    {
        Effect.Play();
        var length = OverrideTransitionTime > 0
            ? OverrideTransitionTime
            : Effect.Object.GetComponentsInChildren<ParticleSystem>().Select(system => system.Duration).DefaultIfEmpty().Max();
        return Engine.Tasks.Start(StopAsync(length));
    }

    public override void InstantReset() => Effect.Stop();
    public override void InstantSkip() => Effect.Stop();
    public override void KillTransition() => Effect.Stop();

    IEnumerator<Wait> StopAsync(float seconds)
    {
        yield return Wait.Seconds(seconds);
        if (Effect.Exists()) Effect.Stop();
    }
}
