namespace Ostrevan.Client;

/// <summary>Keeps a picture of the world while a menu wants to lie softly over one, or while the world is drawn in fewer pixels than
/// the window has. Otherwise cameras draw straight into the window.</summary>
public sealed class RenderAfterTransparentPass : VyrnBehaviour
{
    const int FirstSoftQuality = 2, WideScreen = 2560;

    static RenderAfterTransparentPass? grabScreenPass;

    int count;
    Texture? seen, soft;

    /// <summary>The one that shows the place behind the menus.</summary>
    public required Camera Camera { get; init; }
    /// <summary>Shows in the window what its cameras draw meanwhile.</summary>
    public required RawImage Window { get; init; }

    /// <summary>None while nobody asks for it, or while another camera shows something else. On slow devices it is sharp.</summary>
    public static Texture? GrabTexture => grabScreenPass is { count: > 0, Camera.Enabled: true } pass ? pass.soft ?? pass.seen : null;

    /// <inheritdoc cref="DynamicResolution.Scale"/>
    public static float RenderScale { get => DynamicResolution.Scale; set => DynamicResolution.Scale = value; }

    public static void Push() => grabScreenPass?.Ask(1);
    public static void Pop() => grabScreenPass?.Ask(-1);

    protected override void OnCreated()
    {
        grabScreenPass = this;
        Window.Object.SetActive(false);
        DynamicResolution.ScaleChanged += Refresh;
        QualitySettingsManager.SubscribeToQualitySettingsChanged(OnQualityChanged, triggerAtOnce: true);
    }

    protected override void OnUpdate()
    {
        // What was seen last is not to be seen for ever.
        Window.Enabled = Engine.World.IsSeenInWindow;
        if (seen != null && (seen.Width, seen.Height) != FindSize()) Grab();
    }

    protected override void OnDestroyed()
    {
        DynamicResolution.ScaleChanged -= Refresh;
        QualitySettingsManager.UnsubscribeToQualitySettingsChanged(OnQualityChanged);
        if (grabScreenPass == this) grabScreenPass = null;
        Release();
        base.OnDestroyed();
    }

    void Ask(int change)
    {
        count += change;
        if (count < 0)
        {
            Debug.LogError("AfterTransparentPass - Count is less than 0. Shouldn't happen.");
            count = 0;
        }
        if (count == Math.Max(change, 0)) Refresh();
    }

    void OnQualityChanged(float percent) => Refresh();

    void Refresh()
    {
        if (count > 0 || RenderScale < 1) Grab();
        else Release();
    }

    void Grab()
    {
        Release();
        var (width, height) = FindSize();
        Window.Texture = Engine.World.WindowPicture = seen = new Texture(width, height);
        var share = width < WideScreen ? 2 : 4;
        if (count > 0 && UserPreferences.Settings.GraphicsQualityIndex >= FirstSoftQuality)
            soft = new Texture(Math.Max(width / share, 1), Math.Max(height / share, 1)) { BlurOf = seen };
        Window.Object.SetActive(true);
        GameManager.SetRenderTextureForRenderSpace(ClientConstants.RenderSpace.World, seen);
    }

    static (int Width, int Height) FindSize()
    {
        var size = Engine.Screen.PixelSize * RenderScale;
        return (Math.Max((int)size.X, 1), Math.Max((int)size.Y, 1));
    }

    void Release()
    {
        if (seen == null) return;
        GameManager.SetRenderTextureForRenderSpace(ClientConstants.RenderSpace.World, null);
        Engine.World.WindowPicture = null;
        if (Window.Exists()) Window.Object.SetActive(false);
        seen.Dispose();
        soft?.Dispose();
        seen = null;
        soft = null;
    }
}
