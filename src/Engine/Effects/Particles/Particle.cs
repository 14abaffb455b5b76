using System.Numerics;

namespace Tabletop;

/// <summary>One of many small pictures on their way.</summary>
struct Particle
{
    public Vector3 Position, Velocity;
    public float Age, Lifetime, Size, Turn, Spin, Chance;
    public Color Color;

    public readonly float Share => Age / Lifetime;
}

/// <summary>What a renderer or a graphic needs to show a particle.</summary>
readonly record struct SeenParticle(Vector3 Position, Vector3 Velocity, float Size, float Turn, Color Color);
