namespace Ostrevan.Desktop.Drawing;

/// <summary>How much care a picture of the world takes.</summary>
/// <param name="IsPlain">For computers without a graphics card: surfaces are simple, and nothing is mirrored or throws a shadow.</param>
/// <param name="Lights">So many fall on each thing.</param>
/// <param name="ShadowSize">Of the picture that shadows come from, in pixels.</param>
/// <param name="HasReflections">Whether a varnished table mirrors those who stand on it.</param>
sealed record PictureQuality(bool IsPlain, int Lights, int ShadowSize, bool HasReflections)
{
    static readonly PictureQuality[] levels =
    [
        new(IsPlain: true, Lights: 2, ShadowSize: 512, HasReflections: false),
        new(IsPlain: false, Lights: 2, ShadowSize: 512, HasReflections: false),
        new(IsPlain: false, Lights: 3, ShadowSize: 512, HasReflections: false),
        new(IsPlain: false, Lights: 4, ShadowSize: 1024, HasReflections: true),
        new(IsPlain: false, WorldPaint.MostLights, ShadowSize: 2048, HasReflections: true),
    ];

    /// <summary>That of most desktop computers.</summary>
    public static PictureQuality Usual => levels[3];

    /// <param name="level">As players choose it, from 0.</param>
    public static PictureQuality Of(int level) => levels[level];
}
