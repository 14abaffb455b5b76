namespace Ostrevan.Client;

/// <summary>Gives the map its own air, whatever place is loaded beside it.</summary>
sealed class MapAir : Component
{
    Color ambient, mist;
    bool hasFog;
    float varnish;

    public required Camera Camera { get; init; }
    public required Place Place { get; init; }

    static Atmosphere Air => Engine.World.Atmosphere;

    protected override void OnCreated()
    {
        Camera.BeganDrawing += () =>
        {
            ambient = Air.Ambient;
            mist = Air.Mist;
            hasFog = Air.HasFog;
            varnish = Air.Varnish;
            Air.Ambient = Place.Shade;
            Air.Mist = Place.Mist;
            Air.HasFog = false;
            Air.Varnish = 0;
        };
        Camera.EndedDrawing += () => (Air.Ambient, Air.Mist, Air.HasFog, Air.Varnish) = (ambient, mist, hasFog, varnish);
    }
}
