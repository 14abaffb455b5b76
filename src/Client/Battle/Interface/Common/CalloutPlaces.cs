using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Keeps words that are called out at the same time apart, so that each can be read.</summary>
sealed class CalloutPlaces
{
    const float Gap = 6;
    const int MostSteps = 4;

    readonly List<(MatchCalloutEffect Callout, Vector2 Size)> open = [];

    /// <summary>Moves it up or down, to the nearest place that no other covers.</summary>
    /// <param name="size">What it takes once it is open.</param>
    public void FindFree(MatchCalloutEffect callout, Vector2 size)
    {
        open.RemoveAll(other => other.Callout == callout || !other.Callout.Exists() || !other.Callout.IsActiveAndEnabled);
        var wanted = callout.Transform.LocalPosition;
        for (var step = 0; step <= 2 * MostSteps; step++)
        {
            // 0, 1 up, 1 down, 2 up ...
            var way = (step + 1) / 2 * (step % 2 == 0 ? -1 : 1);
            var place = wanted + new Vector3(0, way * (size.Y + Gap), 0);
            if (open.Exists(other => Covers(other.Callout.Transform.LocalPosition - place, (other.Size + size) / 2))) continue;
            callout.Transform.LocalPosition = place;
            break;
        }
        open.Add((callout, size));
    }

    static bool Covers(Vector3 apart, Vector2 reach) => MathF.Abs(apart.X) < reach.X && MathF.Abs(apart.Y) < reach.Y;
}
