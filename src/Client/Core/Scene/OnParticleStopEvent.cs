namespace Ostrevan.Client;

/// <summary>Tells when the particle effect of its object has stopped.</summary>
public sealed class OnParticleStopEvent : VyrnBehaviour, IParticlesStopped
{
    public Action? OnStopped { get; set; }

    public void OnParticlesStopped() => OnStopped?.Invoke();
}
