namespace Ostrevan.Client;

/// <summary>Gives the sky and the shadows the colours of the place that is loaded, and has it seen from its own view at once.</summary>
sealed class PlaceLight : VyrnBehaviour
{
    public required Place Place { get; init; }

    protected override void OnEnabled()
    {
        var air = Engine.World.Atmosphere;
        air.Ambient = Place.Shade;
        air.Mist = Place.Mist;
        air.Varnish = Place.Varnish;
        if (GameManager.BaseCamera is not { } view) return;
        view.Cut();
        if (view.GetComponent<Camera>() is { } camera) (camera.Background, camera.BackgroundTop) = (Place.Night, Place.NightTop);
    }
}
