using System.Numerics;

namespace Ostrevan.Client;

// How good a point is for somebody who wants to go in a direction: the lower the score, the better.
public sealed partial class ControllerManager
{
    const float DISTANCE_MULTIPLIER_DEFAULT = 1, MAX_ANGLE_DIFF_DEFAULT = 30, MAX_ANGLE_DIFF = 75, MAX_PIXELS_DEFAULT = float.MaxValue;
    const float MAX_ANGLE_ON_ITSELF = 45, ON_ITSELF_MULTIPLIER = 0.0001f;
    const float IGNORE_PIXEL_AMOUNT_DEFAULT = 5, X_PREFERRED_PIXELS_DEFAULT = 100, Y_PREFERRED_PIXELS_DEFAULT = 100;

    /// <param name="score">The square of the distance, more for what lies aside.</param>
    /// <param name="screenPosition">Where one is.</param>
    /// <param name="direction">Zero takes every point.</param>
    /// <returns>False when the point does not lie that way.</returns>
    public static bool CalculateDistanceFromPosition(
        out float score, Vector2 screenPosition, Vector2 targetPosition, Vector2 direction,
        float distanceMultiplier = DISTANCE_MULTIPLIER_DEFAULT,
        float maxAngleDiff = MAX_ANGLE_DIFF_DEFAULT, float xPreferredPixels = X_PREFERRED_PIXELS_DEFAULT,
        float yPreferredPixes = Y_PREFERRED_PIXELS_DEFAULT, float ignorePixelsAmount = IGNORE_PIXEL_AMOUNT_DEFAULT)
    {
        score = float.MaxValue;
        var way = targetPosition - screenPosition;
        var across = MathF.Sign(direction.X);
        var up = MathF.Sign(direction.Y);
        if (across != 0 && SignBeyond(way.X) != across || up != 0 && SignBeyond(way.Y) != up) return false;
        if ((up == 0 || MathF.Abs(way.X) <= xPreferredPixels) && (across == 0 || MathF.Abs(way.Y) <= yPreferredPixes))
        {
            score = way.LengthSquared() * distanceMultiplier;
            return true;
        }
        var angle = AngleBetween(direction, way);
        if (angle > maxAngleDiff) return false;
        var aside = (1 - MathF.Cos(MathF.PI * angle / maxAngleDiff)) / 2;
        score = way.LengthSquared() * (0.4f + 0.85f * Math.Clamp(aside, 0, 1) + distanceMultiplier);
        return true;

        int SignBeyond(float difference) => MathF.Abs(difference) <= ignorePixelsAmount ? 0 : MathF.Sign(difference);
    }

    /// <summary>In degrees.</summary>
    static float AngleBetween(Vector2 one, Vector2 other)
    {
        var lengths = one.Length() * other.Length();
        return lengths < 1e-5f ? 0 : float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector2.Dot(one, other) / lengths, -1, 1)));
    }
}
