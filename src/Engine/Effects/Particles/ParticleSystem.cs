using System.Numerics;

namespace Tabletop;

public enum ParticleSpace
{
    /// <summary>Particles move with the object.</summary>
    Local,
    /// <summary>Particles stay behind where they were born.</summary>
    World,
}

/// <param name="Time">Seconds after the beginning of each round.</param>
public readonly record struct ParticleBurst(float Time, int Count);

public enum ParticleStop { Clear = 0, LetRunOut = 1 }

/// <summary>What the system does when it has stopped and its last particle, and those of the systems below it, are gone.</summary>
public enum ParticlesOver { Nothing, Deactivate, Destroy }

/// <summary>What the components beside a system hear when it is over.</summary>
public interface IParticlesStopped { void OnParticlesStopped(); }

/// <summary>Many small pictures that are born, fly and fade. A <see cref="ParticleRenderer"/> beside it shows them in the world, a
/// <see cref="ParticleGraphic"/> on the interface.</summary>
public sealed partial class ParticleSystem : Component
{
    /// <summary>Seconds of one round.</summary>
    public float Duration { get; set; } = 1;
    public bool Loops { get; set; }
    /// <summary>A looping system begins as if it had run for a round.</summary>
    public bool Prewarms { get; set; }
    public bool PlaysOnAwake { get; set; } = true;
    public float StartDelay { get; set; }
    public float SimulationSpeed { get; set; } = 1;
    public int MaxParticles { get; set; } = 200;
    public ParticleSpace Space { get; set; }
    public ParticlesOver WhenOver { get; set; }

    public Between StartLifetime { get; set; } = 1;
    /// <summary>Units per second, out of the shape.</summary>
    public Between StartSpeed { get; set; } = 1;
    public Between StartSize { get; set; } = 0.1f;
    /// <summary>Degrees.</summary>
    public Between StartRotation { get; set; }
    /// <summary>Degrees per second.</summary>
    public Between Spin { get; set; }
    public ParticleColor StartColor { get; set; } = ParticleColor.White;

    /// <summary>Whether particles are born; those that live go on.</summary>
    public bool Emission { get; set; } = true;
    /// <summary>Particles per second.</summary>
    public float Rate { get; set; }
    public ParticleBurst[] Bursts { get; set; } = [];
    public ParticleShape Shape { get; set; } = new();

    /// <summary>A velocity that all particles have on top of their own.</summary>
    public Vector3 Velocity { get; set; }
    /// <summary>Changes their own velocity every second.</summary>
    public Vector3 Force { get; set; }
    /// <summary>The share of their own velocity that they lose in a second, about.</summary>
    public float Drag { get; set; }
    public ParticleColor? ColorOverLifetime { get; set; }
    public ParticleColor? ColorBySpeed { get; set; }
    /// <summary>The speeds at which <see cref="ColorBySpeed"/> begins and ends.</summary>
    public Between SpeedRange { get; set; } = (0, 1);
    public NumberCurve? SizeOverLifetime { get; set; }

    /// <summary>Makes the whole effect larger or smaller, its ways included.</summary>
    public float Scale { get; set; } = 1;

    public bool IsPlaying { get; private set; }
    public bool IsEmitting => IsPlaying && Emission && !isStopping;
    public int ParticleCount => count;

    public void Play(bool withChildren = true)
    {
        if (!IsPlaying) (time, owed, hasLast) = (-StartDelay, 0, false);
        IsPlaying = true;
        isStopping = false;
        if (Prewarms && Loops && count == 0) Simulate(Duration, withChildren: false, restart: false);
        if (withChildren) TellBelow(static system => system.Play(withChildren: false));
    }

    public void Stop(bool withChildren = true, ParticleStop behaviour = ParticleStop.LetRunOut)
    {
        isStopping = true;
        if (behaviour == ParticleStop.Clear) Clear(withChildren: false);
        if (!withChildren) return;
        if (behaviour == ParticleStop.Clear) TellBelow(static system => system.Stop(withChildren: false, ParticleStop.Clear));
        else TellBelow(static system => system.Stop(false));
    }

    /// <summary>Takes all particles away; new ones may follow.</summary>
    public void Clear(bool withChildren = true)
    {
        count = 0;
        if (withChildren) TellBelow(static system => system.Clear(false));
    }

    /// <summary>Whether there are particles, or some may still come.</summary>
    public bool IsAlive(bool withChildren = true)
    {
        if (count > 0 || IsPlaying && !isStopping) return true;
        return withChildren && IsAnyAliveBelow(Transform);
    }

    /// <summary>Lets it run ahead at once.</summary>
    public void Simulate(float seconds, bool withChildren = true, bool restart = true)
    {
        const float step = 1 / 30f;
        if (restart)
        {
            Clear(withChildren: false);
            time = -StartDelay;
            owed = 0;
            hasLast = false;
            isStopping = false;
        }
        IsPlaying = true;
        for (var left = seconds; left > 0; left -= step) Advance(MathF.Min(step, left));
        if (!withChildren) return;
        foreach (var system in Object.GetComponentsInChildren<ParticleSystem>())
            if (system != this) system.Simulate(seconds, withChildren: false, restart);
    }

    protected internal override void OnEnabled()
    {
        Engine.Particles.Add(this);
        if (PlaysOnAwake) Play(withChildren: false);
    }

    protected internal override void OnDisabled()
    {
        Engine.Particles.Remove(this);
        IsPlaying = false;
        count = 0;
    }

    void TellBelow(Action<ParticleSystem> tell) => TellBelow(Transform, tell);

    static void TellBelow(Transform at, Action<ParticleSystem> tell)
    {
        foreach (var child in at.Children)
        {
            if (!child.Object.ActiveInHierarchy) continue;
            if (child.Object.GetComponent<ParticleSystem>() is { } system) tell(system);
            TellBelow(child, tell);
        }
    }

    static bool IsAnyAliveBelow(Transform at)
    {
        foreach (var child in at.Children)
        {
            if (!child.Object.ActiveInHierarchy) continue;
            if (child.Object.GetComponent<ParticleSystem>()?.IsAlive(withChildren: false) == true || IsAnyAliveBelow(child)) return true;
        }
        return false;
    }
}
