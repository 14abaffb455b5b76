namespace Tabletop;

/// <summary>The textures that cameras draw into, by name. A name that is asked for in another size gets a new texture; the
/// old one is freed, and its users are told.</summary>
public sealed class RenderTexturePool : IDisposable
{
    readonly Dictionary<string, Texture> textures = [];

    /// <summary>The name stands for another texture now, or for none.</summary>
    public event Action<string, Texture?>? Changed;

    public int Count => textures.Count;

    public Texture? Find(string name) => textures.GetValueOrDefault(name);

    public Texture Get(string name, int width, int height)
    {
        (width, height) = (Math.Max(width, 1), Math.Max(height, 1));
        if (textures.TryGetValue(name, out var texture) && (texture.Width, texture.Height) == (width, height)) return texture;
        texture?.Dispose();
        textures[name] = texture = new Texture(width, height);
        Changed?.Invoke(name, texture);
        return texture;
    }

    public void Release(string name)
    {
        if (!textures.Remove(name, out var texture)) return;
        texture.Dispose();
        Changed?.Invoke(name, null);
    }

    public void Dispose()
    {
        foreach (var name in textures.Keys.ToArray()) Release(name);
    }
}
