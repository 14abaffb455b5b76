namespace Ostrevan.Client;

/// <summary>Gives the map its own air, whatever place is loaded beside it.</summary>
sealed class MapAir : Component
{
    Color ambient, mist;
    bool hasFog;

    public required Camera Camera { get; init; }
    public required Place Place { get; init; }

    static Atmosphere Air => Engine.World.Atmosphere;

    protected override void OnCreated()
    {
        Camera.BeganDrawing += () =>
        {
            (ambient, mist, hasFog) = (Air.Ambient, Air.Mist, Air.HasFog);
            (Air.Ambient, Air.Mist, Air.HasFog) = (Place.Shade, Place.Mist, false);
        };
        Camera.EndedDrawing += () => (Air.Ambient, Air.Mist, Air.HasFog) = (ambient, mist, hasFog);
    }
}
