namespace Ostrevan.Client;

/// <summary>One of the hub's tabs; the chosen one looks different and is larger.</summary>
public sealed class AnchorTabButton : VyrnBehaviour
{
    public AnchorTabType AnchorTab { get; set; } = AnchorTabType.Count;
    public required VyrnToggle Toggle { get; init; }
    public VyrnButton? LockedTipButton { get; init; }
    public Label? LockedLevelLabel { get; init; }
    public LayoutElement? LayoutElement { get; init; }
    public required RectTransform OnParent { get; init; }
    public required RectTransform OffParent { get; init; }
    public CanvasGroupController? OnGroup { get; init; }
    /// <summary>Seconds in which <see cref="OnGroup"/> fades in.</summary>
    public float Duration { get; set; }
    public MenuNotificationIcon? Notification { get; init; }
    public SceneObject? CollectionNotifcationGroup { get; init; }

    /// <summary>Whose size the tab has taken last.</summary>
    public RectTransform? CurrentParentSize { get; private set; }

    public event Action<AnchorTabType>? OnSelectedEvent;

    public bool IsInteractable => Toggle.Interactable;
    public Selectable GetSelectableForTutorials() => Toggle;

    public void OnToggled(bool isOn)
    {
        if (isOn)
        {
            OnSelectedEvent?.Invoke(AnchorTab);
            OnGroup?.BeginFadeInByRate(Duration);
        }
        CurrentParentSize = OffParent;
        OnParent.Object.SetActive(isOn);
        OffParent.Object.SetActive(!isOn);
    }

    public void SetIsOn(bool isOn)
    {
        Toggle.IsOn = isOn;
        Toggle.Interactable = !isOn;
    }

    public void SetLocked(bool locked, int lockedLevel)
    {
        if (!Toggle.IsOn) Toggle.Interactable = !locked;
        if (LockedLevelLabel != null) LockedLevelLabel.Text = locked && lockedLevel > 0 ? lockedLevel.Localize() : "";
        LockedTipButton?.Object.SetActive(locked);
    }

    public void SetNotificationData(bool active, int count) => Notification?.SetData(active, count);
    public void SetCollectionNotificationData(bool active) => CollectionNotifcationGroup?.SetActive(active);

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        OnSelectedEvent = null;
        Engine.Tweens.Stop(this);
    }
}
