namespace Ostrevan.Client;

// The one loading menu, and how many hold it.
public static partial class LoadingScreenUtility
{
    /// <summary>Ends when the menu is up. Nobody waits for a menu that another user brings.</summary>
    static IEnumerator<Wait> PushLoadingScreenAsync(string address, VyrnMenu.MenuData? menuData)
    {
        var isFirst = LoadingScreenCount++ == 0 && !PushingLoadingMenu && !ActiveLoadingMenu.Exists();
        if (!isFirst) yield break;
        PushingLoadingMenu = true;
        yield return Wait.For(MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Loading, address, menuData, StoreLoadingMenu));

        // A menu that could not be loaded is never handed over. The work goes on without it, and the next user tries again.
        PushingLoadingMenu = false;
    }

    static void StoreLoadingMenu(VyrnMenu menu)
    {
        if (ActiveLoadingMenu.Exists()) throw new InvalidOperationException("Adding a second loading menu??");
        PushingLoadingMenu = false;
        if (LoadingScreenCount == 0) menu.CloseMenu();
        else ActiveLoadingMenu = menu;
    }

    static TaskHandle PopLoadingScreen() => --LoadingScreenCount == 0 ? Start(WaitForActiveMenuAndPop()) : default;

    /// <summary>A new user keeps the menu up.</summary>
    static IEnumerator<Wait> WaitForActiveMenuAndPop()
    {
        while (PushingLoadingMenu) yield return Wait.NextFrame;
        while (LoadingScreenCount == 0 && ActiveLoadingMenu.Exists())
        {
            if (ActiveLoadingMenu is { } menu && menu.IsOwnersActiveMenu())
            {
                ActiveLoadingMenu = null;
                yield return Wait.For(menu.Owner!.BeginPopActiveMenu(returnToAnchorMenuIfNeeded: true, canShowLoadingScreen: false));
                yield break;
            }
            yield return Wait.NextFrame;
        }
    }
}
