namespace Tabletop;

public enum AmbientMode { Sky = 0, SkyAndGround = 1, Flat = 3 }

/// <summary>Ambient light and fog, as the loaded scene sets them. A camera may swap them while it draws.</summary>
public sealed class Atmosphere
{
    public AmbientMode AmbientMode { get; set; } = AmbientMode.Flat;
    public Color Ambient { get; set; } = new(0.20f, 0.24f, 0.42f);
    public Color SkyColor { get; set; } = new(0.28f, 0.32f, 0.52f);
    public Color EquatorColor { get; set; } = new(0.20f, 0.24f, 0.42f);
    public Color GroundColor { get; set; } = new(0.14f, 0.12f, 0.20f);
    public bool HasFog { get; set; } = true;
    public Color FogColor { get; set; } = new(0.14f, 0.12f, 0.20f);
    public float FogStart { get; set; } = float.MaxValue;
    public float FogEnd { get; set; } = float.MaxValue;

    /// <summary>How much of those who stand on it a table mirrors; felt mirrors nothing.</summary>
    public float Varnish { get; set; } = 0.3f;

    /// <summary>What lies in the air of a stage and lends it depth; its alpha tells how thick.</summary>
    public Color Mist { get; set; }

    internal void Describe(WorldPicture picture)
    {
        picture.Ambient = AmbientMode switch
        {
            AmbientMode.Flat => Ambient,
            AmbientMode.Sky => SkyColor,
            _ => Color.Lerp(Color.Lerp(SkyColor, GroundColor, 0.5f), EquatorColor, 0.5f),
        };
        picture.FogColor = FogColor;
        picture.Mist = Mist;
        picture.Varnish = Varnish;
        (picture.FogStart, picture.FogEnd) = HasFog ? (FogStart, FogEnd) : (float.MaxValue, float.MaxValue);
    }
}
