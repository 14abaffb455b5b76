namespace Ostrevan.Client;

/// <summary>Some of the kingdom's settings. Nothing is changed before the player saves, and only what the player has touched.</summary>
public abstract class KingdomAdminMenuTabPanel : VyrnTabPanel
{
    readonly KingdomAdminMenu.TabType tab;

    protected KingdomAdminMenuTabPanel(KingdomAdminMenu.TabType tab)
    {
        this.tab = tab;
        UpdateButton = Kit.CallToAction("[KINGDOM_ADMIN_SAVE]", () => Save());
    }

    public override int TabIndex => (int)tab;
    public Button UpdateButton { get; }

    protected Kingdom Kingdom => ((KingdomAdminMenu)ParentTabbedMenu!).SocialRoomInfo!.Kingdom!;

    /// <summary>Shows the kingdom as it is.</summary>
    /// <param name="keepsTouched">But for what the player has changed and not saved.</param>
    protected abstract void RefreshInputs(bool keepsTouched);

    protected abstract KingdomChanges BuildAdminChanges();

    public bool HasChanges => BuildAdminChanges().HasChanges();

    /// <summary>What was written before the player looked at another page is still there.</summary>
    public override void Activate()
    {
        RefreshData();
        base.Activate();
    }

    /// <summary>Others may have saved something.</summary>
    public override void RefreshData()
    {
        RefreshInputs(keepsTouched: true);
        OnSettingChanged();
    }

    void StartAnew()
    {
        RefreshInputs(keepsTouched: false);
        UpdateButton.Interactable = false;
    }

    protected void OnSettingChanged() => UpdateButton.Interactable = HasChanges;

    /// <summary>What the server refuses can still be mended.</summary>
    public void Save(Action? onSaved = null) =>
        Menu!.AskAndShow((ClientRoom_Social room) => room.Do_SaveAdminChanges(BuildAdminChanges()), _ =>
        {
            GameNotificationMenu.ShowGameNotification(
                "[KINGDOM_NOTIFICATION_TITLE]", "[KINGDOM_ADMIN_CHANGES_SAVED]", AssetAddressUtility.KingdomIcons("kingdom_shield"));
            StartAnew();
            onSaved?.Invoke();
        });
}
