namespace Ostrevan.Client;

// The way from an entry to what it tells of.
public static partial class NewsManager
{
    /// <summary>Does what the button of an entry says.</summary>
    /// <param name="redirectString">A menu, a link to one, or an address; without it the menu just closes.</param>
    public static void OnRedirectButtonPressed(VyrnMenu? menu, NewsData.LinkType type, string? redirectString, Action? callback = null)
    {
        switch (string.IsNullOrEmpty(redirectString) ? NewsData.LinkType.Close : type)
        {
            case NewsData.LinkType.Menu: Follow(menu, redirectString!); break;
            case NewsData.LinkType.URL: GameManager.OpenLink(redirectString!, "[WARNING_HEADER]", "[OPENING_WEB_LINK_MESSAGE]"); break;
            case NewsData.LinkType.URLExternal:
                GameManager.OpenLinkAvoidWebViewMenu(redirectString!, "[WARNING_HEADER]", "[OPENING_WEB_LINK_MESSAGE]", secureURL: false);
                break;
            case NewsData.LinkType.RateUs: menu?.Send(MenuMessages.AskForRating); break;
            default: menu?.CloseMenu(); break;
        }
        callback?.Invoke();
    }

    /// <summary>False for a way that is shut to the player, such as that to a story that has been told.</summary>
    public static bool IsWayOpen(NewsData news, Member? member)
    {
        if (member == null || news.RedirectType != NewsData.LinkType.Menu || string.IsNullOrEmpty(news.RedirectLink)) return true;
        try
        {
            return DeepLinkUtility.CanAccessDeepLink(member, ReadLink(news.RedirectLink));
        }
        catch (Exception exception) when (exception is FormatException or ArgumentException)
        {
            Debug.LogWarning($"'{news.RedirectLink}' leads nowhere: {exception.Message}");
            return false;
        }
    }

    static Dictionary<string, string?> ReadLink(string text) =>
        DeepLinkUtility.CreateDeepLinkQueryString(text.Contains('=') ? text : "menu0=" + text);

    /// <summary>A link to where the player is already needs no loading screen.</summary>
    static void Follow(VyrnMenu? menu, string text)
    {
        var link = ReadLink(text);
        if (menu?.NetMember is not { } member || !DeepLinkUtility.CanAccessDeepLink(member, link)) return;
        var primary = MenuSystem.Get(MenuSystem.LayerType.Primary);
        var below = primary?.CurrentMenu == menu ? primary.GetMenuBelow(menu) : primary?.CurrentMenu;
        var target = DeepLinkUtility.GetTopLevelMenu(link, member.GetDate());
        var isThere = target is DeepLinkMenu.AnchorBase or DeepLinkMenu.Season && below?.Object.Source?.Name == $"PF_Menu_{target}";
        menu.CloseMenu();
        DeepLinkUtility.TryNavigateToDeeplink(link, member, withLoadingScreen: !isThere);
    }
}
