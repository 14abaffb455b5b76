namespace Ostrevan.Client;

/// <summary>Keeps a picture of the world at hand as long as it exists, for what bends or blurs the things behind it.</summary>
public sealed class OpaqueTextureToggle : VyrnBehaviour
{
    protected override void OnCreated() => RenderAfterTransparentPass.Push();

    protected override void OnDestroyed()
    {
        RenderAfterTransparentPass.Pop();
        base.OnDestroyed();
    }
}
