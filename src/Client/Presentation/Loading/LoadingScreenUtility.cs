namespace Ostrevan.Client;

/// <summary>Runs work behind one loading screen, however many ask for it: the first user brings it up, the last one takes it
/// down.</summary>
public static class LoadingScreenUtility
{
    const string TaskTag = "LoadingScreenSystem", DefaultMenu = AssetAddressConstants.Menu_BaseLoading;
    const float SettleTime = 0.5f;

    public static int LoadingScreenCount { get; private set; }

    /// <summary>From its push until it is taken down.</summary>
    public static VyrnMenu? ActiveLoadingMenu { get; private set; }

    public static bool PushingLoadingMenu { get; private set; }
    public static bool IsAnyLoadingScreenActive => LoadingScreenCount > 0;

    /// <summary>Starts the action when the loading screen is up.</summary>
    public static TaskHandle DoWithLoadingScreen(
        IEnumerator<Wait> actionCoroutine, string loadingMenuAddress = DefaultMenu, VyrnMenu.MenuData? menuData = null)
    {
        if (actionCoroutine == null) throw new ArgumentNullException(nameof(actionCoroutine), "actionCoroutine is null");
        return Start(DoWithLoadingScreenAsync(actionCoroutine, loadingMenuAddress, menuData));
    }

    /// <summary>Shows the loading screen while a task runs that has been started already.</summary>
    public static TaskHandle DoHandleWithLoadingScreen(
        TaskHandle? handle, string loadingMenuAddress = DefaultMenu, VyrnMenu.MenuData? menuData = null) =>
        handle is { } task ? Start(DoHandleWithLoadingScreenAsync(task, loadingMenuAddress, menuData)) : default;

    /// <summary>Closes the menu and all above it.</summary>
    public static TaskHandle BeginPopToThisMenuAndCloseWithLoadingScreen(
        VyrnMenu? menu, string loadingMenuAddress = DefaultMenu, VyrnMenu.MenuData? menuData = null) =>
        Start(PopToMenuAndCloseAsync(menu, loadingMenuAddress, menuData));

    /// <summary>For a restart: all work behind the loading screen ends. A menu that is up stays where it is.</summary>
    public static void CleanUpLoadingSystem()
    {
        ActiveLoadingMenu = null;
        LoadingScreenCount = 0;
        PushingLoadingMenu = false;
        Engine.Current.Tasks.KillTagged(TaskTag);
    }

    static TaskHandle Start(IEnumerator<Wait> task) => Engine.Current.Tasks.Start(task, tag: TaskTag);

    static IEnumerator<Wait> DoWithLoadingScreenAsync(IEnumerator<Wait> action, string address, VyrnMenu.MenuData? menuData)
    {
        yield return Wait.For(PushLoadingScreenAsync(address, menuData));
        yield return Wait.For(Start(action));
        yield return Wait.For(PopLoadingScreen());
    }

    static IEnumerator<Wait> DoHandleWithLoadingScreenAsync(TaskHandle handle, string address, VyrnMenu.MenuData? menuData)
    {
        if (!handle.IsValid) yield break;
        yield return Wait.For(PushLoadingScreenAsync(address, menuData));
        yield return Wait.For(handle);
        yield return Wait.For(PopLoadingScreen());
    }

    static IEnumerator<Wait> PopToMenuAndCloseAsync(VyrnMenu? menu, string address, VyrnMenu.MenuData? menuData)
    {
        if (!menu.Exists()) yield break;
        yield return Wait.For(PushLoadingScreenAsync(address, menuData));
        if (menu.Exists() && menu.Owner is { } owner)
        {
            if (owner.CurrentMenu != menu) yield return Wait.For(owner.BeginPopToMenu(menu));
            if (menu.Exists()) menu.CloseMenu();
            yield return Wait.For(SettleAsync(owner));
        }
        yield return Wait.For(PopLoadingScreen());
    }

    /// <summary>Until nothing has moved for a while.</summary>
    static IEnumerator<Wait> SettleAsync(MenuSystem owner)
    {
        for (var quietTime = 0f; quietTime < SettleTime;)
        {
            var isBusy = owner.Exists() && (owner.Transitioning || owner.CurrentMenu?.IsEnterBusy() == true);
            quietTime = isBusy ? 0 : quietTime + Engine.Current.Clock.Delta;
            yield return Wait.NextFrame;
        }
    }

    // The one loading menu, and how many hold it.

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
        yield return Wait.While(() => PushingLoadingMenu);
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
