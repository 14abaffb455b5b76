namespace Ostrevan.Desktop.Drawing;

/// <summary>The pixels of a texture on the graphics card.</summary>
sealed unsafe class PixelCopy : IDisposable
{
    int version;

    public PixelCopy(Texture texture)
    {
        fixed (byte* pixels = texture.Pixels) Id = Gl.LoadTexture(pixels, texture.Width, texture.Height);
        version = texture.Version;
    }

    public uint Id { get; }

    public void Refresh(Texture texture)
    {
        if (version == texture.Version) return;
        version = texture.Version;
        fixed (byte* pixels = texture.Pixels) Gl.UpdateTexture(Id, texture.Width, texture.Height, pixels);
    }

    public void Dispose() => Gl.UnloadTexture(Id);
}
