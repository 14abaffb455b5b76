namespace Ostrevan.Client;

/// <summary>Gives the map its own mist, and paper in place of varnish, whatever place is loaded beside it.</summary>
sealed class MapAir : Component
{
    Color mist;
    float varnish;

    public required Camera Camera { get; init; }
    public required Place Place { get; init; }

    static Atmosphere Air => Engine.World.Atmosphere;

    protected override void OnCreated()
    {
        Camera.BeganDrawing += () =>
        {
            mist = Air.Mist;
            varnish = Air.Varnish;
            Air.Mist = Place.Mist;
            Air.Varnish = 0;
        };
        Camera.EndedDrawing += () => (Air.Mist, Air.Varnish) = (mist, varnish);
    }
}
