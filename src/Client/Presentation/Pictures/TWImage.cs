namespace Ostrevan.Client;

/// <summary>A picture that is loaded by its address and fades in. One that is no longer wanted when it arrives is given back.</summary>
public sealed class TWImage : VyrnBehaviour
{
    const float FadeDuration = 0.15f;

    string address = "";
    bool canSetLoadedAsset, shouldReleaseAsset;
    Tween? fade;
    AssetReceiver<Sprite>? pictures;

    /// <summary>The first picture comes at once, as its white is opaque.</summary>
    Color? loadedImageColor = Color.White;

    public Image? Image { get; set; }
    public bool IsLoadingAsset { get; private set; }

    /// <summary>A picture has been put in place, or the present one was asked for again.</summary>
    public event Action<TWImage>? OnImageSet;

    public bool IsSetAddress(string? other) => address == (other ?? "");
    public bool IsImageOverriden() => Image.Exists() && Image.OverrideSprite != null;

    /// <param name="callback">Called once, for the next picture; all other handlers go with it.</param>
    public void SetImageAddress(string? newAddress, Action<TWImage>? callback)
    {
        if (callback != null)
            OnImageSet += image =>
            {
                callback(image);
                OnImageSet = null;
            };
        SetImageAddress(newAddress);
    }

    public void SetImageAddress(string? newAddress, Color? color = null)
    {
        if (!Image.Exists()) return;
        if (string.IsNullOrEmpty(newAddress)) ClearImage();
        else if (newAddress != address) Load(newAddress, color);
        else if (!IsLoadingAsset) ShowAgain(color);
    }

    /// <summary>Shows nothing where there is no such picture, and says so.</summary>
    public bool TrySetImageAddress(string newAddress)
    {
        var exists = ClientAssetManager.Inst.DoesAssetExist<Sprite>(newAddress);
        SetImageAddress(exists ? newAddress : "");
        return exists;
    }

    public void SetLoadedAsset(Sprite? sprite)
    {
        IsLoadingAsset = false;
        if (!canSetLoadedAsset || !Image.Exists()) return;
        ReleaseLoaded();
        shouldReleaseAsset = true;
        Image.OverrideSprite = sprite;
        if (loadedImageColor is { } color) Image.Color = color;
        loadedImageColor = null;
        Image.Object.SetActive(sprite != null);
        if (sprite != null) FadeIn(Image);
        OnImageSet?.Invoke(this);
    }

    public void SetColor(Color color, bool keepAlpha = true)
    {
        if (!Image.Exists()) return;
        Image.Color = keepAlpha ? color.WithAlpha(Image.Alpha) : color;
        loadedImageColor = null;
    }

    public void HideImage()
    {
        fade.SafeStop();
        if (Image.Exists()) Image.Alpha = 0;
    }

    public void ClearImage(bool setInactive = true)
    {
        if (!Image.Exists()) return;
        Forget();
        if (setInactive) Image.Object.SetActive(false);
    }

    /// <summary>Shows a picture that stays the caller's.</summary>
    public void SetImage(Sprite? sprite)
    {
        if (!Image.Exists()) return;
        Forget();
        Image.OverrideSprite = sprite;
        Image.Object.SetActive(sprite != null);
    }

    protected override void OnDestroyed()
    {
        if (Image.Exists()) Forget();
        OnImageSet = null;
        base.OnDestroyed();
    }

    void Load(string newAddress, Color? color)
    {
        canSetLoadedAsset = true;
        IsLoadingAsset = true;
        address = newAddress;
        loadedImageColor = color ?? loadedImageColor;
        HideImage();
        ClientAssetManager.Inst?.BeginLoadAsset(newAddress, pictures ??= new(this, OnPictureLoaded));
    }

    void OnPictureLoaded(string loaded, Sprite? sprite)
    {
        if (address == loaded) SetLoadedAsset(sprite);
        else ClientAssetManager.ReleaseAsset(sprite, this);
    }

    void FadeIn(Image image)
    {
        if (fade?.Target == image) Engine.Tweens.Restart(fade);
        else fade = Engine.Tweens.Start(image, Tweened.Alpha, 1, FadeDuration);
    }

    void ShowAgain(Color? color)
    {
        if (color is { } given) SetColor(given);
        OnImageSet?.Invoke(this);
    }

    void Forget()
    {
        canSetLoadedAsset = false;
        IsLoadingAsset = false;
        address = "";
        ReleaseLoaded();
    }

    void ReleaseLoaded()
    {
        if (shouldReleaseAsset) Image.TryReleaseOverrideSpriteAsset(this);
        shouldReleaseAsset = false;
    }
}
