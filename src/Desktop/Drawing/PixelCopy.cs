using Raylib_cs;

namespace Ostrevan.Desktop.Drawing;

/// <summary>The pixels of a texture on the graphics card.</summary>
sealed unsafe class PixelCopy : IDisposable
{
    public const PixelFormat Format = PixelFormat.UncompressedR8G8B8A8;
    int version;

    public PixelCopy(Texture texture)
    {
        fixed (byte* pixels = texture.Pixels) Id = Create(pixels, texture.Width, texture.Height);
        version = texture.Version;
    }

    public uint Id { get; }

    /// <summary>An empty or filled texture that is smooth when stretched and does not bleed over its edges.</summary>
    public static uint Create(void* pixels, int width, int height, PixelFormat format = Format)
    {
        var id = Gl.LoadTexture(pixels, width, height, format, 1);
        if (id == 0) Log.Error($"The graphics card takes no picture of {width} × {height} pixels. {RaylibLog.TakeWarnings()}");
        Gl.TextureParameters(id, Gl.TEXTURE_MIN_FILTER, Gl.TEXTURE_FILTER_LINEAR);
        Gl.TextureParameters(id, Gl.TEXTURE_MAG_FILTER, Gl.TEXTURE_FILTER_LINEAR);
        Gl.TextureParameters(id, Gl.TEXTURE_WRAP_S, Gl.TEXTURE_WRAP_CLAMP);
        Gl.TextureParameters(id, Gl.TEXTURE_WRAP_T, Gl.TEXTURE_WRAP_CLAMP);
        return id;
    }

    public void Refresh(Texture texture)
    {
        if (version == texture.Version) return;
        version = texture.Version;
        fixed (byte* pixels = texture.Pixels) Gl.UpdateTexture(Id, 0, 0, texture.Width, texture.Height, Format, pixels);
    }

    public void Dispose() => Gl.UnloadTexture(Id);
}
