namespace Ostrevan.Client;

/// <summary>A soft mask whose picture is loaded by its address. Of several that are on their way, the last to arrive stays.</summary>
public sealed class TWSoftMask : VyrnBehaviour
{
    AssetReceiver<Sprite>? pictures;
    bool canSetLoadedAsset, hasLoadedAsset;

    public SoftMask? Mask { get; set; }
    public event Action<TWSoftMask>? OnMaskSet;

    public void SetMaskAddress(string? address)
    {
        if (!Mask.Exists()) return;
        if (string.IsNullOrEmpty(address))
        {
            ClearImage();
            return;
        }
        canSetLoadedAsset = true;
        ClientAssetManager.Inst.BeginLoadAsset(address, pictures ??= new(this, (_, sprite) => SetLoadedAsset(sprite)));
    }

    public void SetLoadedAsset(Sprite? sprite)
    {
        if (!canSetLoadedAsset || !Mask.Exists())
        {
            ClientAssetManager.ReleaseAsset(sprite, this);
            return;
        }
        TryReleaseMaskSprite();
        Mask.Sprite = sprite;
        hasLoadedAsset = true;
        Mask.Enabled = sprite != null;
        OnMaskSet?.Invoke(this);
    }

    public void TryReleaseMaskSprite()
    {
        if (Mask?.Sprite == null) return;
        ClientAssetManager.ReleaseAsset(Mask.Sprite, this);
        Mask.Sprite = null;
    }

    public void ClearImage()
    {
        if (!Mask.Exists()) return;
        canSetLoadedAsset = false;
        TryReleaseMaskSprite();
        Mask.Enabled = false;
    }

    public void SetMaskEnabled(bool enabled)
    {
        if (Mask.Exists()) Mask.Enabled = enabled;
    }

    public void SetMaskBorderMode(ImageMode mode) => Mask?.Mode = mode;

    protected override void OnDestroyed()
    {
        canSetLoadedAsset = false;
        // A pooled object that is used again still needs the one of its template.
        if (hasLoadedAsset) TryReleaseMaskSprite();
        base.OnDestroyed();
    }
}
