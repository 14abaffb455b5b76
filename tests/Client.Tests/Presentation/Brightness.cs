using Tabletop;

namespace Ostrevan.Client.Tests.Presentation;

/// <summary>How bright eyes find a colour. Texts can be read where theirs is three times that of their ground, or a third.</summary>
static class Brightness
{
    public static float Of(Color color) =>
        0.05f + 0.21f * MathF.Pow(color.R, 2.2f) + 0.72f * MathF.Pow(color.G, 2.2f) + 0.07f * MathF.Pow(color.B, 2.2f);
}
