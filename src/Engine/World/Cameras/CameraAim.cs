using System.Numerics;

namespace Tabletop;

/// <summary>Turns a virtual camera, without rolling it, so that its target is seen at a place of the picture.</summary>
public sealed class CameraAim
{
    /// <summary>0 left to 1 right.</summary>
    public float ScreenX { get; set; } = 0.5f;
    /// <summary>0 top to 1 bottom.</summary>
    public float ScreenY { get; set; } = 0.5f;
    /// <summary>From the target's place, along its own axes.</summary>
    public Vector3 Offset { get; set; }
    /// <summary>Seconds until the camera has nearly turned.</summary>
    public float Damping { get; set; }

    internal void Turn(Transform target, ref CameraState state, float delta)
    {
        var way = target.Position + Vector3.Transform(Offset, target.Rotation) - state.CorrectedPosition;
        if (way.LengthSquared() < 1e-8f) return;
        var half = state.Lens.IsOrthographic ? Vector2.Zero : state.Lens.HalfSizeAt(1);
        var seen = Vector3.Normalize(new Vector3((2 * ScreenX - 1) * half.X, (1 - 2 * ScreenY) * half.Y, 1));
        state.Rotation = Quaternion.Slerp(state.Rotation, Face(Vector3.Normalize(way), seen), Tabletop.Damping.Share(Damping, delta));
    }

    /// <summary>The upright turn that brings a direction of the camera into a direction of the world.</summary>
    static Quaternion Face(Vector3 world, Vector3 seen)
    {
        var reach = MathF.Sqrt(seen.Y * seen.Y + seen.Z * seen.Z);
        var height = MathF.Asin(Math.Clamp(world.Y / reach, -1, 1));
        var up = height - MathF.Atan2(seen.Y, seen.Z);
        var aside = MathF.Atan2(world.X, world.Z) - MathF.Atan2(seen.X, reach * MathF.Cos(height));
        return Quaternion.CreateFromYawPitchRoll(aside, -up, 0);
    }
}
