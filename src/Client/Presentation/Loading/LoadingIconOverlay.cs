namespace Ostrevan.Client;

/// <summary>One turning icon for everything that waits: it is there while somebody asks for it.</summary>
public sealed partial class LoadingIconOverlay : VyrnBehaviour
{
    const float FadeTime = 0.25f;

    /// <summary>A shorter wait leaves no trace.</summary>
    const float ShowDelay = 0.35f;

    static LoadingIconOverlay? registered;

    public SceneObject? LoadingIcon { get; set; }
    public CanvasGroupController? CanvasGroupController { get; set; }
    public List<Component> ShowStack { get; } = [];
    public TaskHandle FadeHandle { get; private set; }

    public static void Show(Component caller)
    {
        if (!registered.Exists()) return;
        if (!registered.ShowStack.Contains(caller)) registered.ShowStack.Add(caller);
        if (registered.ShowStack.Count == 1) registered.ShowIcon();
    }

    /// <summary>Also for callers that are being destroyed.</summary>
    public static void Hide(Component caller)
    {
        if (registered.Exists() && registered.ShowStack.Remove(caller) && registered.ShowStack.Count == 0) registered.HideIcon();
    }

    protected override void OnCreated()
    {
        if (registered.Exists())
        {
            Object.Destroy();
            return;
        }
        registered = this;
        CanvasGroupController?.SetAlpha(0);
        LoadingIcon?.SetActive(false);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (registered == this) registered = null;
    }

    void ShowIcon()
    {
        LoadingIcon?.SetActive(true);
        FadeHandle.Kill();
        FadeHandle = Engine.Tasks.Start(ShowLateAsync(), under: Object);
    }

    IEnumerator<Wait> ShowLateAsync()
    {
        yield return Wait.Seconds(ShowDelay);
        Fade(1, null);
    }

    void HideIcon() => Fade(0, () => LoadingIcon?.SetActive(false));

    void Fade(float alpha, Action? onDone)
    {
        FadeHandle.Kill();
        FadeHandle = CanvasGroupController?.BeginFadeByRate(alpha, FadeTime, onDone) ?? default;
    }
}
