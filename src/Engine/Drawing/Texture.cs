namespace Tabletop;

/// <summary>A picture that the host can draw. The host uploads <see cref="Pixels"/> when it first meets the texture
/// and again whenever <see cref="Version"/> has changed, and frees its copy once <see cref="IsReleased"/> is true.</summary>
public sealed class Texture : IDisposable
{
    static int lastId;

    public Texture(int width, int height, byte[]? pixels = null)
    {
        if (width <= 0 || height <= 0) throw new ArgumentException($"A texture cannot measure {width} × {height}.");
        if (pixels != null && pixels.Length != width * height * 4)
            throw new ArgumentException($"{width} × {height} pixels need {width * height * 4} bytes, not {pixels.Length}.");
        Width = width;
        Height = height;
        Pixels = pixels;
        Id = Interlocked.Increment(ref lastId);
    }

    public int Id { get; }
    public int Width { get; }
    public int Height { get; }

    /// <summary>Red, green, blue, alpha, premultiplied, top row first. Null for a texture that cameras draw into.</summary>
    public byte[]? Pixels { get; private set; }

    /// <summary>Makes this a soft copy of a texture that cameras draw into, for what shows behind a dialog. It is refreshed in
    /// every frame in which the interface shows it.</summary>
    public Texture? BlurOf { get; init; }

    public int Version { get; private set; }
    public bool IsTarget => Pixels == null;
    public bool IsReleased { get; private set; }

    public void Update(byte[] pixels)
    {
        Pixels = pixels;
        Version++;
    }

    public void Dispose() => IsReleased = true;
}
