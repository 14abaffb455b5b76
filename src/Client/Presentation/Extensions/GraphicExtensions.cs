namespace Ostrevan.Client;

public static class GraphicExtensions
{
    /// <summary>Keeps the alpha.</summary>
    public static void SetRGB(this Graphic graphic, Color color) => graphic.Color = color.WithAlpha(graphic.Alpha);
}
