using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A place as one sees it on arrival, for loading screens and tiles.</summary>
sealed class PlacePicture(Place place, SceneObject sitter, Texture picture) : StudioPicture(sitter, picture)
{
    const int Height = 720, LowHeight = 400;
    const float FieldOfView = 30;

    public static Sprite Take(string name, Place place)
    {
        // Without a graphics card, every point takes its time.
        var height = UserPreferences.Settings.GraphicsQualityIndex == 0 ? LowHeight : Height;
        var picture = new Texture((int)(height * Constants.DungeonBackgroundAspectRatio), height);
        var sitter = new SceneObject("Sitter") { ActiveSelf = false };
        sitter.Add(place.BuildSet());
        sitter.Awaken();
        new PlacePicture(place, sitter, picture).Begin();
        return new Sprite(name, picture);
    }

    protected override void Aim()
    {
        (Transform.LocalPosition, Transform.LocalAngles) = (Place.Eye, Place.ViewAngles);
        (Camera.FieldOfView, Camera.Background, Camera.BackgroundTop) = (FieldOfView, place.Night, place.NightTop);
    }

    protected override void SetAir(Atmosphere air) => (air.Ambient, air.Mist) = (place.Shade, place.Mist);
}
