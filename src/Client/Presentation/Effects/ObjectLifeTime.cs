namespace Ostrevan.Client;

/// <summary>Gives an effect back to its pool when its time is over and its last particle has gone.</summary>
public sealed class ObjectLifeTime : VyrnBehaviour
{
    ParticleSystem[] particles = [];
    TaskHandle living;

    /// <summary>Seconds; below 0 as long as the particle systems say. One that is set does not wait for them.</summary>
    public float LifeTime { get; set; } = -1;
    public float TimeAlive { get; private set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (LifeTime >= 0) return;
        particles = [.. Object.GetComponentsInChildren<ParticleSystem>()];
        foreach (var system in particles) LifeTime = MathF.Max(LifeTime, system.Duration + system.StartLifetime.Max);
    }

    /// <summary>A task, as effects switch themselves off when they are over.</summary>
    protected override void OnStarted() => living = Engine.Tasks.StartSingle(LiveAsync(), living, under: Object);

    protected override void OnDestroyed()
    {
        living.Kill();
        base.OnDestroyed();
    }

    IEnumerator<Wait> LiveAsync()
    {
        TimeAlive = 0;
        do
        {
            // Also without any life of its own: its pool is still handing it out.
            yield return Wait.NextFrame;
            TimeAlive += Engine.Clock.Delta;
        }
        while (TimeAlive < LifeTime || Array.Exists(particles, IsSeen));
        ObjectPoolController.Destroy(Object);
    }

    static bool IsSeen(ParticleSystem system) => system.IsActiveAndEnabled && system.IsAlive(withChildren: false);
}
