namespace Ostrevan.Client;

/// <summary>For the picture of the same object, which covers what lies behind it. It is flat, so it takes no more than the colour and the
/// texture.</summary>
public sealed class BlockerMaterialSelector : MaterialSelector
{
    protected override void Apply(Tabletop.Material material)
    {
        GetComponent<Graphic>()?.Color = material.Surface.Color;
        if (material.Surface.Texture is { } texture) GetComponent<RawImage>()?.Texture = texture;
    }
}
