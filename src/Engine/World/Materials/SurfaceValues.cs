namespace Tabletop;

/// <summary>What the named values of materials mean for a surface. Numbers stand in the first channel of a colour.</summary>
static class SurfaceValues
{
    public const string MainTexture = "_MainTex";

    /// <summary>Null for a name that changes nothing to be seen.</summary>
    public static Color? Read(in Surface surface, string property) => property switch
    {
        "_Color" or "_BaseColor" or "_TintColor" => surface.Color,
        "_Opacity" => Number(surface.Color.A),
        "_AdvancedDissolveCutoutStandardClip" => Number(surface.Dissolve),
        "_EmissionColor" => surface.Glow,
        "_WeaponMasteryColor" or "_FresCol" => surface.Rim,
        _ => null,
    };

    public static Surface? Write(in Surface surface, string property, Color value) => property switch
    {
        "_Color" or "_BaseColor" or "_TintColor" => surface with { Color = value },
        "_Opacity" => surface with { Color = surface.Color.WithAlpha(value.R) },
        "_AdvancedDissolveCutoutStandardClip" => surface with { Dissolve = value.R },
        "_EmissionColor" => surface with { Glow = value },
        "_WeaponMasteryColor" or "_FresCol" => surface with { Rim = value },
        _ => null,
    };

    public static Color Number(float value) => new(value, 0, 0, 0);
}
