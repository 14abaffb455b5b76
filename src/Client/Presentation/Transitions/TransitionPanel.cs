using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A panel that comes and goes with transitions of its own.</summary>
public class TransitionPanel : VyrnBehaviour
{
    TaskHandle transition;

    public bool IsShowing { get; private set; }
    public required MenuTransition ShowTransition { get; init; }
    public required MenuTransition HideTransition { get; init; }

    /// <summary>Both for a panel that fades, and takes no room while it is hidden.</summary>
    protected static (MenuTransition Show, MenuTransition Hide) Fade(CanvasGroupController group) => (
        new FadeMenuTransition { MenuCanvasController = group, CanDisableIfNoAlpha = true },
        new FadeMenuTransition { MenuCanvasController = group, StartAlpha = 1, EndAlpha = 0, CanDisableIfNoAlpha = true });

    /// <summary>Fills the place that it is put on.</summary>
    /// <param name="side">Where it comes from and goes to, in widths of the place.</param>
    public static TransitionPanel CreateSliding(SceneObject content, float side)
    {
        var page = new SceneObject(content.Name, new RectTransform().Stretch()) { new VerticalGroup(), content };
        var (show, hide) = SlideAndFadeMenuTransition.AddTo(page, new Vector2(side, 0));
        var panel = new TransitionPanel { ShowTransition = show, HideTransition = hide };
        page.Add(panel);
        return panel;
    }

    public void SetActive(bool active, bool instant = false)
    {
        if (!instant && active == IsShowing) return;
        transition.Kill();
        IsShowing = active;
        var next = active ? ShowTransition : HideTransition;
        if (instant) next.InstantSkip();
        else transition = next.BeginTransition();
    }
}
