using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client;

/// <summary>The way out of the game.</summary>
public static class SystemUtility
{
    public static void QuitApplicationPrompt() =>
        MessageDialog.ShowMessage("[QUIT_HEADER]", "[QUIT_CONFIRM]", "[CANCEL_HEADER]", "[QUIT_HEADER]", QuitApplicationConfirm);

    public static void QuitApplicationConfirm(MessageDialog.Result result)
    {
        if (result == MessageDialog.Result.Accept) QuitApplicationImmediately();
    }

    public static void QuitApplicationImmediately() => Engine.Current.Host.Quit();

    /// <summary>Whether the way back has come to its end: no more menus are open than given.</summary>
    public static bool ShouldShowQuitPrompt(int primaryMenuSystemMaxCount, int popupMenuSystemMaxCount) =>
        GetNumActiveMenusInMenuList(Get(LayerType.Primary)?.CurrentMenus) <= primaryMenuSystemMaxCount
        && GetNumActiveMenusInMenuList(Get(LayerType.Popup)?.CurrentMenus) <= popupMenuSystemMaxCount;

    public static int GetNumActiveMenusInMenuList(IEnumerable<VyrnMenu>? menus) => menus?.Count(menu => menu.Object.ActiveInHierarchy) ?? 0;
}
