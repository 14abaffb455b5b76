namespace Ostrevan.Client;

// One loading menu for all requests that the player waits for.
public sealed partial class StructureController
{
    VyrnMenu? syncInfoLoadingMenu;
    bool isPushingSyncInfoLoadingMenu;

    /// <summary>How many requests are waited for.</summary>
    public int SyncCount { get; private set; }

    public void PushSyncLoadingMenu()
    {
        if (SyncCount++ > 0 || isPushingSyncInfoLoadingMenu) return;
        isPushingSyncInfoLoadingMenu = true;
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Loading, SyncLoadingMenu, pushMenuDelegate: StoreSyncInfoLoadingMenu);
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
        isPushingSyncInfoLoadingMenu = false;
        if (SyncCount == 0) menu.CloseMenu();
        else syncInfoLoadingMenu = menu;
    }
}
