using System.Numerics;

namespace Tabletop;

/// <summary>The blows that cameras still feel.</summary>
sealed class CameraShakes
{
    const float Length = 0.5f, Strength = 0.045f, Tremble = 11, HalfDistance = 25;

    readonly List<(Vector3 Velocity, Vector3? Place, float Age)> blows = [];

    public void Add(Vector3 velocity, Vector3? place) => blows.Add((velocity, place, 0));

    public void Advance(float delta)
    {
        for (var i = blows.Count - 1; i >= 0; i--)
        {
            blows[i] = blows[i] with { Age = blows[i].Age + delta };
            if (blows[i].Age >= Length) blows.RemoveAt(i);
        }
    }

    /// <summary>How far a camera at a place is thrown off now.</summary>
    public Vector3 At(Vector3 eye)
    {
        var sum = Vector3.Zero;
        foreach (var (velocity, place, age) in blows)
        {
            var left = 1 - age / Length;
            var nearness = place is { } there ? HalfDistance / (HalfDistance + Vector3.Distance(there, eye)) * 2 : 1;
            sum += velocity * (Strength * MathF.Min(nearness, 1) * left * left * MathF.Cos(age * Tremble * 2 * MathF.PI));
        }
        return sum;
    }
}

/// <summary>Shakes the blended cameras for a moment.</summary>
public sealed class ImpulseSource : Component
{
    /// <summary>1 as it is asked for.</summary>
    public float Strength { get; set; } = 1;

    /// <summary>Felt alike everywhere.</summary>
    public void Emit(Vector3 velocity) => Engine.World.Views.Shakes.Add(velocity * Strength, null);

    /// <summary>Felt the less, the farther away the camera is.</summary>
    public void EmitAt(Vector3 position, Vector3 velocity) => Engine.World.Views.Shakes.Add(velocity * Strength, position);
}
