namespace Tabletop;

/// <summary>Moves all particle systems on.</summary>
public sealed class ParticleRunner
{
    readonly List<ParticleSystem> systems = [];
    readonly List<ParticleSystem> running = [];
    readonly Clock clock;

    internal ParticleRunner(FrameSteps steps, Clock clock)
    {
        this.clock = clock;
        steps.Add(FrameStep.Particles, Run);
    }

    internal void Add(ParticleSystem system) => systems.Add(system);
    internal void Remove(ParticleSystem system) => systems.Remove(system);

    /// <summary>One that is over may switch others off.</summary>
    void Run()
    {
        running.Clear();
        running.AddRange(systems);
        foreach (var system in running)
            if (system.IsActiveAndEnabled) system.Step(clock.Delta);
    }
}
