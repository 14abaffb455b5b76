namespace Tabletop;

/// <summary>A picture that the host can draw. The host uploads <see cref="Pixels"/> when it first meets the texture
/// and again whenever <see cref="Version"/> has changed, and frees its copy once <see cref="IsReleased"/> is true.</summary>
public sealed class Texture : IDisposable
{
    static int lastId;

    readonly Func<byte[]>? paint;
    byte[]? pixels;

    public Texture(int width, int height, byte[]? pixels = null)
    {
        if (width <= 0 || height <= 0) throw new ArgumentException($"A texture cannot measure {width} × {height}.");
        if (pixels != null && pixels.Length != width * height * 4)
            throw new ArgumentException($"{width} × {height} pixels need {width * height * 4} bytes, not {pixels.Length}.");
        Width = width;
        Height = height;
        this.pixels = pixels;
        Id = Interlocked.Increment(ref lastId);
    }

    /// <param name="paint">Asked when somebody first looks at the picture.</param>
    public Texture(int width, int height, Func<byte[]> paint) : this(width, height) => this.paint = paint;

    public int Id { get; }
    public int Width { get; }
    public int Height { get; }

    /// <summary>Red, green, blue, alpha, premultiplied, top row first. Null for a texture that cameras draw into.</summary>
    public byte[]? Pixels => pixels ??= paint?.Invoke();

    /// <summary>Makes this a soft copy of a texture that cameras draw into, for what shows behind a dialog. It is refreshed in
    /// every frame in which the interface shows it.</summary>
    public Texture? BlurOf { get; init; }

    public int Version { get; private set; }
    public bool IsTarget => pixels == null && paint == null;
    public bool IsReleased { get; private set; }

    public void Update(byte[] pixels)
    {
        this.pixels = pixels;
        Version++;
    }

    public void Dispose() => IsReleased = true;
}
