namespace Ostrevan.Client;

/// <summary>Finds the page of the help centre that belongs to what the player looks at.</summary>
public static class GameVariablesUtility
{
    /// <summary>The page of the topmost menu that has one.</summary>
    /// <param name="returnDefault">Whether the guide's first page stands in; otherwise the answer is empty.</param>
    public static string GetCurrentHelpCenterGuideLink(GameVariables gameVariables, bool returnDefault = true)
    {
        var menus = MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenus;
        var page = GetMenuHelpCenterURL(menus?.Find(static menu => GetMenuHelpCenterURL(menu) != ""));
        return page == "" && returnDefault ? GetDefaultHelpCenterURL(gameVariables) : page;
    }

    /// <summary>What explains a menu: a page, and the lesson that comes before it.</summary>
    public static (string Page, Tutorials.Id Tutorial) GetHelp(VyrnMenu? menu) =>
        (GetMenuHelpCenterURL(menu), menu?.HelpGuideTutorialId ?? Tutorials.Id.Invalid);

    public static string GetDefaultHelpCenterURL(GameVariables gameVariables) => gameVariables.HelpCenterGuideURL;

    public static string GetMenuHelpCenterURL(VyrnMenu? menu) => GetMenuHelpCenterURL(menu, GameVariables.Inst.HelpCenterGuideMenuLinks);

    /// <param name="helpCenterGuideLinks">Links by a menu's class name, alone or followed by a dot and the name of a tab.</param>
    public static string GetMenuHelpCenterURL(VyrnMenu? menu, IReadOnlyDictionary<string, string> helpCenterGuideLinks)
    {
        if (menu == null) return "";
        var name = GetMenuTypeName(menu, out var tab);
        return tab != "" && helpCenterGuideLinks.TryGetValue($"{name}.{tab}", out var link)
            ? link
            : helpCenterGuideLinks.GetValueOrDefault(name, "");
    }

    public static string GetMenuTypeName(VyrnMenu menu, out string activeTabName)
    {
        activeTabName = (menu as ITabbedMenu)?.ActiveTabTypeName ?? "";
        return menu.GetType().Name;
    }
}
