namespace Ostrevan.Client;

/// <summary>A way from the home hub into one part of the game.</summary>
public sealed partial class AnchorBarButton : VyrnBehaviour
{
    public required VyrnButton Button { get; init; }
    /// <summary>Shown while the player may not go there yet; it tells when that changes.</summary>
    public VyrnButton? LockedTipButton { get; init; }
    public MenuNotificationIcon? Notification { get; init; }
    /// <summary>Marks that followers have something to collect.</summary>
    public SceneObject? CollectionNotifcationGroup { get; init; }

    public bool IsInteractable => Button.Interactable;
    public Selectable Selectable => Button;

    /// <summary>What a tutorial points at.</summary>
    public Selectable GetSelectableForTutorials() => Button;

    public void SetNotificationData(bool active, int count) => Notification?.SetData(active, count);
    public void SetCollectionNotificationData(bool active) => CollectionNotifcationGroup?.SetActive(active);

    public void SetLocked(bool locked)
    {
        Button.Interactable = !locked;
        LockedTipButton?.Object.SetActive(locked);
    }
}
