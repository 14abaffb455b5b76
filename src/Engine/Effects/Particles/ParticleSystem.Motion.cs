using System.Numerics;

namespace Tabletop;

public sealed partial class ParticleSystem
{
    Particle[] particles = [];
    int count;
    /// <summary>Seconds since the round began; negative during the delay.</summary>
    float time;
    /// <summary>The part of a particle that the rate still owes.</summary>
    float owed;
    bool isStopping, hasLast;
    Vector3 lastPlace;

    internal void Step(float delta)
    {
        if (!IsPlaying) return;
        Advance(delta * SimulationSpeed);
        if (isStopping && count == 0) End();
    }

    void Advance(float delta)
    {
        if (delta <= 0) return;
        Fly(delta);
        if (!isStopping) Emit(delta);
    }

    void End()
    {
        if (WhenOver != ParticlesOver.Nothing && IsAnyAliveBelow(Transform)) return;
        IsPlaying = false;
        Object.Tell<IParticlesStopped>(static hearer => hearer.OnParticlesStopped());
        if (WhenOver == ParticlesOver.Deactivate) Object.SetActive(false);
        else if (WhenOver == ParticlesOver.Destroy) Object.Destroy();
    }

    void Emit(float delta)
    {
        var before = time;
        time += delta;
        var place = Space == ParticleSpace.World ? Transform.Position : Vector3.Zero;
        if (!hasLast) (lastPlace, hasLast) = (place, true);
        if (time >= 0 && Emission)
        {
            owed += Rate * MathF.Min(delta, time);
            for (; owed >= 1; owed--) Bear(place);
            foreach (var burst in Bursts)
                if (burst.Time >= before && burst.Time < time || burst.Time == 0 && before < 0 && time >= 0)
                    for (var i = 0; i < burst.Count; i++) Bear(place);
        }
        lastPlace = place;
        if (time < Duration) return;
        if (Loops) time -= Duration;
        else isStopping = true;
    }

    /// <summary>A system that moves fast leaves its particles all along its way.</summary>
    void Bear(Vector3 place)
    {
        if (count >= MaxParticles) return;
        if (count == particles.Length) Array.Resize(ref particles, Math.Clamp(count * 2, 16, MaxParticles));
        var (start, direction) = Shape.Draw(Transform);
        start *= Scale;
        var speed = StartSpeed.Draw() * Scale;
        if (Space == ParticleSpace.World)
        {
            var toWorld = Transform.ToWorld;
            start = Vector3.Transform(start, toWorld) + (lastPlace - place) * Random.Shared.NextSingle();
            direction = Vector3.TransformNormal(direction, toWorld);
        }
        var chance = Random.Shared.NextSingle();
        particles[count++] = new Particle
        {
            Position = start, Velocity = direction * speed, Lifetime = MathF.Max(StartLifetime.Draw(), 0.001f),
            Size = StartSize.Draw(),
            Turn = StartRotation.Draw(), Spin = Spin.Draw(), Chance = chance,
            Color = StartColor.At(MathF.Max(time, 0) / Duration, chance),
        };
    }

    void Fly(float delta)
    {
        var kept = 0;
        var slow = MathF.Exp(-Drag * delta);
        for (var i = 0; i < count; i++)
        {
            ref var particle = ref particles[i];
            particle.Age += delta;
            if (particle.Age >= particle.Lifetime) continue;
            particle.Velocity = (particle.Velocity + Force * (Scale * delta)) * slow;
            particle.Position += (particle.Velocity + Velocity * Scale) * delta;
            particle.Turn += particle.Spin * delta;
            if (kept != i) particles[kept] = particle;
            kept++;
        }
        count = kept;
    }

    /// <summary>A particle as it looks now, in the system's own space.</summary>
    internal SeenParticle See(int index)
    {
        ref readonly var particle = ref particles[index];
        var share = particle.Share;
        var velocity = particle.Velocity + Velocity * Scale;
        var color = particle.Color;
        if (ColorOverLifetime is { } overLifetime) color *= overLifetime.At(share, particle.Chance);
        if (ColorBySpeed is { } bySpeed) color *= bySpeed.At(SpeedShare(velocity), particle.Chance);
        var size = particle.Size * Scale * (SizeOverLifetime?.At(share) ?? 1);
        return new SeenParticle(particle.Position, velocity, size, particle.Turn, color);
    }

    float SpeedShare(Vector3 velocity) =>
        Math.Clamp((velocity.Length() - SpeedRange.Min) / MathF.Max(SpeedRange.Max - SpeedRange.Min, 0.0001f), 0, 1);
}
