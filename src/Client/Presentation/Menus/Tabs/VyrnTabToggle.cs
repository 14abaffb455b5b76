namespace Ostrevan.Client;

/// <summary>The tab of a panel. It may be locked up to a level, and wear a badge.</summary>
public class VyrnTabToggle : VyrnToggle
{
    public VyrnTabToggle() => ValueChanged = ToggleTabPublic;

    public VyrnTabPanel? ActivatedPanel { get; set; }
    /// <summary>Tells why the tab is locked.</summary>
    public VyrnButton? LockedTipButton { get; set; }
    /// <summary>The level that opens the tab.</summary>
    public Label? LockedLabel { get; set; }
    public MenuNotificationIcon? Notification { get; set; }
    /// <summary>The badge for new things in a collection.</summary>
    public SceneObject? CollectionNotificationGroup { get; set; }
    public bool TabActive { get; private set; }

    public void ToggleTabPublic(bool toggledOn)
    {
        if (!toggledOn || !TabActive) ToggleTab(toggledOn);
    }

    public virtual void ToggleTab(bool toggledOn)
    {
        if (ActivatedPanel is not { } panel) return;
        TabActive = toggledOn;
        if (toggledOn) panel.ActivateWithRoomRequest();
        else panel.Deactivate();
    }

    /// <param name="lockedLevel">0 for a tab that no level opens.</param>
    public void SetLocked(bool locked, int lockedLevel)
    {
        Interactable = !locked;
        if (LockedLabel != null) LockedLabel.Text = locked && lockedLevel > 0 ? lockedLevel.Localize() : "";
        LockedTipButton?.Object.SetActive(locked);
    }

    public void SetNotificationData(bool active, int notifications) => Notification?.SetData(active, notifications);
    public void SetCollectionNotificationActive(bool active) => CollectionNotificationGroup?.SetActive(active);
}
