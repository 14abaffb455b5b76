namespace Ostrevan.Client;

/// <summary>Has the camera of the same object see everything in an ambient light of its own, and without fog.</summary>
public sealed class CameraCustomAmbientLight : CameraDisableFog
{
    (AmbientMode Mode, Color Light, Color Sky, Color Equator, Color Ground) outside;

    public AmbientMode CustomAmbientMode { get; init; } = AmbientMode.Flat;
    /// <summary>The only colour of flat light.</summary>
    public Color CustomAmbientLight { get; init; }
    public Color CustomAmbientSkyColor { get; init; }
    public Color CustomAmbientEquatorColor { get; init; }
    public Color CustomAmbientGroundColor { get; init; }

    protected override void OnBeganDrawing()
    {
        base.OnBeganDrawing();
        outside = (Air.AmbientMode, Air.Ambient, Air.SkyColor, Air.EquatorColor, Air.GroundColor);
        Air.AmbientMode = CustomAmbientMode;
        Air.Ambient = CustomAmbientLight;
        Air.SkyColor = CustomAmbientSkyColor;
        Air.EquatorColor = CustomAmbientEquatorColor;
        Air.GroundColor = CustomAmbientGroundColor;
    }

    protected override void OnEndedDrawing()
    {
        (Air.AmbientMode, Air.Ambient, Air.SkyColor, Air.EquatorColor, Air.GroundColor) = outside;
        base.OnEndedDrawing();
    }
}
