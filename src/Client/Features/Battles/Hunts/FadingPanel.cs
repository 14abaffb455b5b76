namespace Ostrevan.Client;

/// <summary>A part of a menu that comes and goes.</summary>
public abstract class FadingPanel : VyrnBehaviour
{
    const float Rate = 0.2f;

    CanvasGroupController group = null!;

    public bool IsShowing { get; private set; }

    public virtual void Show()
    {
        if (IsShowing) return;
        IsShowing = true;
        Object.SetActive(true);
        group.Activate();
        group.BeginFadeInByRate(Rate);
    }

    public virtual void Hide()
    {
        IsShowing = false;
        group.Deactivate();
        group.BeginFadeOutByRate(Rate);
    }

    protected override void OnStarted()
    {
        if (!IsShowing) group.SetAlpha(0);
    }

    protected void PutOn(SceneObject panel)
    {
        group = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        foreach (var part in (Component[])[this, group, group.CanvasGroup]) panel.Add(part);
    }
}
