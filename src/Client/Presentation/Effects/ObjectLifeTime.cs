namespace Ostrevan.Client;

/// <summary>Gives an effect back to its pool when its time is over and its last particle has gone.</summary>
public sealed class ObjectLifeTime : VyrnBehaviour
{
    ParticleSystem[] particles = [];

    /// <summary>Seconds; below 0 as long as the particle systems say.</summary>
    public float LifeTime { get; set; } = -1;

    protected override void OnStarted()
    {
        particles = Object.GetComponentsInChildren<ParticleSystem>().ToArray();
        if (LifeTime < 0) LifeTime = particles.Select(static system => system.StartDelay + system.Duration).DefaultIfEmpty(0).Max();
        Engine.Tasks.Start(LiveAsync(), under: Object);
    }

    IEnumerator<Wait> LiveAsync()
    {
        yield return Wait.Seconds(LifeTime);
        while (particles.Any(static system => system.IsActiveAndEnabled && system.IsAlive())) yield return Wait.NextFrame;
        ObjectPoolController.Destroy(Object);
    }
}
