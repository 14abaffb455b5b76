namespace Ostrevan.Client;

/// <summary>The particles of a figure that go out when it falls, and those that it falls to.</summary>
public sealed class ParticleEffectsObject : VyrnBehaviour
{
    public List<ParticleSystem> DeathParticles { get; init; } = [];
    public List<ParticleSystem> DissolveParticles { get; init; } = [];

    public void StopDeathParticles() => DeathParticles.ForEach(static system => system.Stop());
    public void StopDissolveParticles() => DissolveParticles.ForEach(static system => system.Stop());
    public void PlayDissolveParticles() => DissolveParticles.ForEach(static system => system.Play());
}
