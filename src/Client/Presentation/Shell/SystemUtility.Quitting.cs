namespace Ostrevan.Client;

// The way out of the game.
public static partial class SystemUtility
{
    public static void QuitApplicationPrompt() =>
        MessageDialog.ShowRiskyQuestion("[QUIT_HEADER]", "[QUIT_CONFIRM]", "[CANCEL_HEADER]", "[QUIT_HEADER]", QuitApplicationConfirm);

    public static void QuitApplicationConfirm(MessageDialog.Result result)
    {
        if (result == MessageDialog.Result.Accept) LeaveMenus(QuitApplicationImmediately);
    }

    /// <summary>For what the player ends all menus by.</summary>
    public static void LeaveMenus(Action leave) => LeaveMenus(MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenus ?? [], leave);

    /// <summary>For what the player ends these menus by. One after the other asks, from the top.</summary>
    public static void LeaveMenus(IEnumerable<VyrnMenu> menus, Action leave) =>
        menus.OfType<IUnsavedMenu>().Reverse().Aggregate(leave, static (next, menu) => () => menu.Leave(next))();

    /// <summary>Whether "back" has nowhere to lead but out of the game.</summary>
    public static bool ShouldShowQuitPrompt(int primaryMenuSystemMaxCount, int popupMenuSystemMaxCount) =>
        GetNumActiveMenusInMenuList(MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenus) <= primaryMenuSystemMaxCount
        && GetNumActiveMenusInMenuList(MenuSystem.Get(MenuSystem.LayerType.Popup)?.CurrentMenus) <= popupMenuSystemMaxCount;

    public static int GetNumActiveMenusInMenuList(IEnumerable<VyrnMenu>? menus) =>
        menus?.Count(menu => menu.Exists() && menu.Object.ActiveInHierarchy) ?? 0;
}
