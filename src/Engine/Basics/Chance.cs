using System.Numerics;

namespace Tabletop;

/// <summary>For what is only to be seen. Rules draw their numbers from seeds.</summary>
public static class Chance
{
    /// <summary>From −1 to 1.</summary>
    public static float Side() => Random.Shared.NextSingle() * 2 - 1;

    /// <summary>Each number from −1 to 1.</summary>
    public static Vector3 InBox() => new(Side(), Side(), Side());

    /// <summary>No farther than 1 from the middle.</summary>
    public static Vector3 InBall()
    {
        var point = InBox();
        while (point.LengthSquared() > 1) point = InBox();
        return point;
    }
}
