using System.Numerics;

namespace Tabletop;

/// <summary>Where a virtual camera stands, where it looks, and through what.</summary>
public record struct CameraState(Vector3 Position, Quaternion Rotation, Lens Lens)
{
    /// <summary>Added by extensions; the body does not see it in the next frame.</summary>
    public Vector3 Correction { get; set; }

    public readonly Vector3 CorrectedPosition => Position + Correction;
    public readonly Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public static CameraState Lerp(in CameraState a, in CameraState b, float t) => new(
        Vector3.Lerp(a.CorrectedPosition, b.CorrectedPosition, t), Quaternion.Slerp(a.Rotation, b.Rotation, t),
        Lens.Lerp(a.Lens, b.Lens, t));
}

/// <summary>A component beside a virtual camera that has a say in its place, after the body has chosen it.</summary>
public interface ICameraExtension
{
    void AfterBody(VirtualCamera camera, ref CameraState state, float delta);
}

static class Damping
{
    /// <summary>The share of the way to go in a step, so that a hundredth is left after the damping time.</summary>
    public static float Share(float seconds, float delta) => seconds <= 0 || delta < 0 ? 1 : 1 - MathF.Exp(-4.6052f * delta / seconds);

    public static Vector3 Share(Vector3 seconds, float delta) =>
        new(Share(seconds.X, delta), Share(seconds.Y, delta), Share(seconds.Z, delta));
}
