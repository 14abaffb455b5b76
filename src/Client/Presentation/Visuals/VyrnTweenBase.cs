namespace Ostrevan.Client;

/// <summary>One movement that an object brings along. It begins with the object, or when somebody asks for it.</summary>
public abstract class VyrnTweenBase : VyrnBehaviour
{
    public bool PlayOnAwake { get; init; } = true;
    public float Duration { get; set; }
    public float Delay { get; set; }
    public TweenLoop LoopType { get; set; }
    public Ease EaseType { get; set; } = Ease.Linear;
    public Tween? ActiveTween { get; protected set; }

    /// <summary>Not while it still waits, or is paused.</summary>
    public bool IsPlaying => ActiveTween?.Status == TweenStatus.Running;

    protected TweenOptions Options => new(EaseType, Delay, LoopType);

    public abstract void Play();

    public virtual void Stop()
    {
        ActiveTween?.Stop();
        ActiveTween = null;
    }

    /// <summary>Jumps to the end.</summary>
    public virtual void Finish() => ActiveTween?.Finish();

    public virtual void Restart()
    {
        Stop();
        Play();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (PlayOnAwake) Play();
    }

    protected override void OnDestroyed()
    {
        Stop();
        base.OnDestroyed();
    }
}
