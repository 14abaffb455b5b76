namespace Ostrevan.Client;

public static partial class SystemUtility
{
    public static bool CanShowQuitButton() => true;

    public static void QuitApplicationPrompt() =>
        MessageDialog.ShowMessage("[QUIT_HEADER]", "[QUIT_CONFIRM]", "[CANCEL_HEADER]", "[QUIT_HEADER]", QuitApplicationConfirm);

    public static void QuitApplicationConfirm(MessageDialog.Result result)
    {
        if (result == MessageDialog.Result.Accept) QuitApplicationImmediately();
    }

    /// <summary>The frame goes on to its end; then everything is stored.</summary>
    public static void QuitApplicationImmediately()
    {
        Debug.Log("Calling QuitApplicationImmediately");
        Engine.Current.Host.Quit();
        Debug.Log("Finished calling QuitApplicationImmediately");
    }

    /// <summary>Whether "back" has nowhere to lead but out of the game.</summary>
    public static bool ShouldShowQuitPrompt(int primaryMenuSystemMaxCount, int popupMenuSystemMaxCount) =>
        GetNumActiveMenusInMenuList(MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenus) <= primaryMenuSystemMaxCount
        && GetNumActiveMenusInMenuList(MenuSystem.Get(MenuSystem.LayerType.Popup)?.CurrentMenus) <= popupMenuSystemMaxCount;

    public static int GetNumActiveMenusInMenuList(IEnumerable<VyrnMenu>? menus) =>
        menus?.Count(menu => menu.Exists() && menu.Object.ActiveInHierarchy) ?? 0;
}
