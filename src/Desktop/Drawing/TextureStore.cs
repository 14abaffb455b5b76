namespace Ostrevan.Desktop.Drawing;

/// <summary>Finds the graphics card's number of every texture.</summary>
sealed class TextureStore
{
    readonly Copies<Texture, PixelCopy> pictures = new(texture => new PixelCopy(texture), texture => texture.IsReleased, _ => false);
    readonly Copies<Texture, RenderTarget> targets = new(texture => new RenderTarget(texture), texture => texture.IsReleased, _ => true);

    uint white;

    /// <summary>No texture is a white one.</summary>
    public uint IdOf(Texture? texture)
    {
        if (texture == null) return white != 0 ? white : white = CreateWhite();
        if (texture.IsTarget) return targets.Find(texture).TextureId;
        var copy = pictures.Find(texture);
        copy.Refresh(texture);
        return copy.Id;
    }

    public RenderTarget TargetOf(Texture texture) => targets.Find(texture);

    public void FreeUnused()
    {
        pictures.FreeUnused();
        targets.FreeUnused();
    }

    static unsafe uint CreateWhite()
    {
        var pixel = uint.MaxValue;
        return Gl.LoadTexture(&pixel, 1, 1);
    }
}
