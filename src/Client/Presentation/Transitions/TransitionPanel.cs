namespace Ostrevan.Client;

/// <summary>A panel that comes and goes with transitions of its own.</summary>
public class TransitionPanel : VyrnBehaviour
{
    TaskHandle transition;
    bool isShowing;

    public required MenuTransition ShowTransition { get; init; }
    public required MenuTransition HideTransition { get; init; }

    /// <summary>Both for a panel that fades, and takes no room while it is hidden.</summary>
    protected static (MenuTransition Show, MenuTransition Hide) Fade(CanvasGroupController group) => (
        new FadeMenuTransition { MenuCanvasController = group, CanDisableIfNoAlpha = true },
        new FadeMenuTransition { MenuCanvasController = group, StartAlpha = 1, EndAlpha = 0, CanDisableIfNoAlpha = true });

    public void SetActive(bool active, bool instant = false)
    {
        if (!instant && active == isShowing) return;
        transition.Kill();
        isShowing = active;
        var next = active ? ShowTransition : HideTransition;
        if (instant) next.InstantSkip();
        else transition = next.BeginTransition();
    }
}
