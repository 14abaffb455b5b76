namespace Ostrevan.Client;

/// <summary>Pictures that are also seen from afar, and their smaller copies.</summary>
public sealed class MipmapMaker : EngineObject
{
    const int Channels = 4;

    public IReadOnlyList<Texture> Sources { get; init; } = [];

    /// <summary>Each half as large as the one before, down to one pixel. The picture itself is not among them.</summary>
    public static IEnumerable<Texture> MakeLevels(Texture source)
    {
        for (var level = source; level is { Pixels: not null } && (level.Width > 1 || level.Height > 1);) yield return level = Halve(level);
    }

    static Texture Halve(Texture picture)
    {
        var width = Math.Max(picture.Width / 2, 1);
        var height = Math.Max(picture.Height / 2, 1);
        var pixels = new byte[width * height * Channels];
        for (var i = 0; i < pixels.Length; i++)
        {
            var x = i / Channels % width * 2;
            var y = i / Channels / width * 2;
            var channel = i % Channels;
            pixels[i] = (byte)((At(x, y) + At(x + 1, y) + At(x, y + 1) + At(x + 1, y + 1) + 2) / 4);

            int At(int column, int row) => picture.Pixels![
                (Math.Min(row, picture.Height - 1) * picture.Width + Math.Min(column, picture.Width - 1)) * Channels + channel];
        }
        return new Texture(width, height, pixels);
    }
}
