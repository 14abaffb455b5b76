namespace Ostrevan.Client;

// The end of the game, as the player asks for it.
public static partial class SystemUtility
{
    public static void QuitApplicationPrompt() => MessageDialog.ShowMessage(
        "[QUIT_HEADER]", "[QUIT_CONFIRM]", "[CANCEL_HEADER]", "[QUIT_HEADER]", QuitApplicationConfirm);

    public static void QuitApplicationConfirm(MessageDialog.Result result)
    {
        if (result == MessageDialog.Result.Accept) QuitApplicationImmediately();
    }

    public static void QuitApplicationImmediately() => Engine.Current.Host.Quit();

    /// <summary>Whether so few menus are open that there is nowhere else to go back to.</summary>
    public static bool ShouldShowQuitPrompt(int primaryMenuSystemMaxCount, int popupMenuSystemMaxCount) =>
        CountActive(MenuSystem.LayerType.Primary) <= primaryMenuSystemMaxCount
        && CountActive(MenuSystem.LayerType.Popup) <= popupMenuSystemMaxCount;

    public static int GetNumActiveMenusInMenuList(IEnumerable<VyrnMenu>? menus) => menus?.Count(menu => menu.Object.ActiveInHierarchy) ?? 0;

    static int CountActive(MenuSystem.LayerType layer) => GetNumActiveMenusInMenuList(MenuSystem.Get(layer)?.CurrentMenus);
}
