using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Keeps panels above their places on the map: as large as they are where it is near, and smaller farther away.</summary>
static class MapMarkerPlace
{
    const float Near = 100, Fading = 200;

    public static float ScaleAt(float distance)
    {
        var share = (distance - Near) / Fading + 1;
        return 1 / (share * share);
    }

    /// <summary>It moves by whole units, and rests while the place does nearly so.</summary>
    /// <param name="area">The size of what the panel stands in, which fills the view.</param>
    public static void Follow(RectTransform panel, Vector3 place, Camera camera, Vector2 area)
    {
        var seen = camera.WorldToViewport(place);
        var target = new Vector2(MathF.Truncate((seen.X - 0.5f) * area.X), MathF.Truncate((seen.Y - 0.5f) * area.Y));
        if (Vector2.DistanceSquared(target, panel.AnchoredPosition) >= 2) panel.AnchoredPosition = target;
        panel.LocalScale = new Vector3(ScaleAt(seen.Z));
    }
}
