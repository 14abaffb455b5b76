namespace Ostrevan.Desktop.Drawing;

/// <summary>What a brush leaves behind on sculpted figures: long strokes in red, dry bristles in green, blots of thin paint in
/// blue.</summary>
static class BrushMarks
{
    const int Size = 128;

    public static Texture Create()
    {
        var pixels = new byte[Size * Size * 4];
        for (var y = 0; y < Size; y++)
            for (var x = 0; x < Size; x++)
            {
                var at = (y * Size + x) * 4;
                pixels[at] = Mark(x, y, 0.15f, 0.065f, 0);
                pixels[at + 1] = Mark(x, y, 0.33f, 0.25f, 40);
                pixels[at + 2] = Mark(x, y, 0.07f, 0.07f, 80);
                pixels[at + 3] = byte.MaxValue;
            }
        return new Texture(Size, Size, pixels);
    }

    static byte Mark(int x, int y, float across, float along, float layer)
    {
        var coarse = Grain.At(new(x * across, y * along, layer));
        var fine = Grain.At(new(x * across * 2.1f, y * along * 2.1f, layer + 9));
        return (byte)(127.5f * (1 + Math.Clamp(coarse * 0.8f + fine * 0.5f, -1, 1)));
    }
}
