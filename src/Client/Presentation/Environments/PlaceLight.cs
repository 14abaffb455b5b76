namespace Ostrevan.Client;

/// <summary>Gives the sky and the shadows the colours of the place that is loaded.</summary>
sealed class PlaceLight : VyrnBehaviour
{
    public required Place Place { get; init; }

    protected override void OnEnabled()
    {
        (Engine.World.Atmosphere.Ambient, Engine.World.Atmosphere.Mist) = (Place.Shade, Place.Mist);
        if (GameManager.BaseCamera?.GetComponent<Camera>() is { } camera) (camera.Background, camera.BackgroundTop) = (Place.Night, Place.NightTop);
    }
}
