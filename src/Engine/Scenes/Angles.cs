using System.Numerics;

namespace Tabletop;

/// <summary>Euler degrees (x, y, z) turn about z, then x, then y; +90° about y turns z to x.</summary>
public static class Angles
{
    const float ToRadians = MathF.PI / 180;
    const float ToDegrees = 180 / MathF.PI;

    public static Quaternion ToQuaternion(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * ToRadians, degrees.X * ToRadians, degrees.Z * ToRadians);

    /// <summary>Each angle from 0 up to 360.</summary>
    public static Vector3 ToEuler(Quaternion q)
    {
        var sinPitch = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        float yaw, roll;
        if (MathF.Abs(sinPitch) > 0.99999f)
        {
            yaw = 2 * MathF.Atan2(q.Y, q.W);
            roll = 0;
        }
        else
        {
            yaw = MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y));
            roll = MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        }
        return new Vector3(Wrap(MathF.Asin(sinPitch)), Wrap(yaw), Wrap(roll));
    }

    public static Quaternion LookAlong(Vector3 direction, Vector3? up = null)
    {
        if (direction.LengthSquared() < 1e-12f) return Quaternion.Identity;
        var forward = Vector3.Normalize(direction);
        var right = Vector3.Cross(up ?? Vector3.UnitY, forward);
        right = right.LengthSquared() < 1e-9f ? Vector3.UnitX : Vector3.Normalize(right);
        var above = Vector3.Cross(forward, right);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            right.X, right.Y, right.Z, 0, above.X, above.Y, above.Z, 0, forward.X, forward.Y, forward.Z, 0, 0, 0, 0, 1));
    }

    static float Wrap(float radians)
    {
        var degrees = radians * ToDegrees % 360;
        return degrees < 0 ? degrees + 360 : degrees;
    }
}
