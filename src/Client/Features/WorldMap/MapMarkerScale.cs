namespace Ostrevan.Client;

/// <summary>How large panels are that float above the map: as they are when their place is near, and smaller farther away.</summary>
static class MapMarkerScale
{
    const float Near = 100, Fading = 200;

    public static float At(float distance)
    {
        var share = (distance - Near) / Fading + 1;
        return 1 / (share * share);
    }
}
