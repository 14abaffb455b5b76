namespace Ostrevan.Client;

/// <summary>Holds the time for a moment, so that a blow is felt.</summary>
public sealed class HitStop : VyrnBehaviour
{
    public bool PlayOnAwake { get; init; } = true;
    public float PlayOnAwakeDelay { get; init; }
    public float Duration { get; init; } = 1;

    /// <summary>How fast time runs at the beginning.</summary>
    public float TimeScaleStartValue { get; init; }
    public Ease EaseType { get; init; }
    public TaskHandle PlayHandle { get; private set; }

    /// <summary>Where time returns to; 0 while it is left alone.</summary>
    float TargetTimeScale { get; set; }

    public void Play(float delay = 0) => PlayHandle = Engine.Tasks.StartSingle(PlayAsync(delay), PlayHandle, phase: TaskPhase.RealTime);

    protected override void OnCreated()
    {
        base.OnCreated();
        if (PlayOnAwake) Play(PlayOnAwakeDelay);
    }

    protected override void OnDestroyed()
    {
        PlayHandle.Kill();
        if (TargetTimeScale > 0) TimeManager.effectTimeScale = TargetTimeScale;
        TargetTimeScale = 0;
        base.OnDestroyed();
    }

    IEnumerator<Wait> PlayAsync(float delay)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        TargetTimeScale = 1;
        var span = 1 - TimeScaleStartValue;
        for (var left = Duration; left > 0; left -= Engine.Clock.RealDelta)
        {
            TimeManager.effectTimeScale = TargetTimeScale * (TimeScaleStartValue + span * (1 - EaseType.At(span > 0 ? left / span : 0)));
            yield return Wait.NextFrame;
        }
        TimeManager.effectTimeScale = TargetTimeScale;
        TargetTimeScale = 0;
    }
}
