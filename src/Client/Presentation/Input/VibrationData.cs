using System.Numerics;

namespace Ostrevan.Client;

/// <summary>One tremble of the gamepad.</summary>
public sealed class VibrationData(float intensity, float duration, float delay, Vector2 balance)
{
    const float LeastIntensity = 0.1f;

    /// <summary>At most 1, however hard the blow.</summary>
    public float Intensity { get; } = Math.Clamp(intensity, LeastIntensity, 1);
    public float Duration { get; } = duration;
    public float Delay { get; } = delay;

    /// <summary>From −1, left, to 1, right.</summary>
    public Vector2 Balance { get; } = balance;

    public float GetIntensityForDirection(bool leftVal) => Intensity * Math.Clamp(1 + (leftVal ? -Balance.X : Balance.X), 0, 1);

    /// <summary>What happens on the left of the screen is felt in the left hand.</summary>
    public static Vector2 CalculatePositionalBalanceFromWorldPosition(Camera? screenCamera, Vector3 worldPosition)
    {
        if (!screenCamera.Exists()) return Vector2.Zero;
        var seen = screenCamera.WorldToViewport(worldPosition);
        return Vector2.Clamp(new Vector2(seen.X, seen.Y), Vector2.Zero, Vector2.One) * 2 - Vector2.One;
    }
}
