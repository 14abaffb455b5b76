namespace Ostrevan.Client;

// One loading menu for all requests that the player waits for.
public sealed partial class StructureController
{
    VyrnMenu? syncInfoLoadingMenu;
    TaskHandle syncInfoLoadingMenuPush;
    bool hasSyncInfoLoadingMenuCome;

    /// <summary>A push may end without its menu, as when somebody else is just bringing one. The next request then tries again.</summary>
    bool IsPushingSyncInfoLoadingMenu => syncInfoLoadingMenuPush.IsRunning && !hasSyncInfoLoadingMenuCome;

    /// <summary>How many requests are waited for.</summary>
    public int SyncCount { get; private set; }

    public void PushSyncLoadingMenu()
    {
        if (SyncCount++ > 0 || IsPushingSyncInfoLoadingMenu) return;
        hasSyncInfoLoadingMenuCome = false;
        syncInfoLoadingMenuPush = MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Loading, SyncLoadingMenu, pushMenuDelegate: StoreSyncInfoLoadingMenu);
    }

    public void PopSyncLoadingMenu()
    {
        if (--SyncCount < 0) throw new InvalidOperationException("Our sync count is below 0?!");
        if (SyncCount > 0) return;
        syncInfoLoadingMenu?.CloseMenu();
        syncInfoLoadingMenu = null;
    }

    /// <summary>The menu may come when nobody waits any more.</summary>
    void StoreSyncInfoLoadingMenu(VyrnMenu menu)
    {
        if (syncInfoLoadingMenu != null) throw new InvalidOperationException("Adding a second sync info loading menu??");
        hasSyncInfoLoadingMenuCome = true;
        if (SyncCount == 0) menu.CloseMenu();
        else syncInfoLoadingMenu = menu;
    }
}
