namespace Ostrevan.Client;

/// <summary>Follows the links that messages hold, and those that lead to a screen of the game in place of a web page.</summary>
public sealed class GameLinks : ILinks
{
    /// <returns>False when the game has no such screen.</returns>
    public static bool TryOpenScreen(string link)
    {
        if (!Engine.Current.Templates.Exists(link)) return false;
        var layer = LayerOf(link);
        // The guide can be asked for in the guide.
        if (MenuSystem.Get(layer)?.CurrentMenu?.Object.Source?.Name != link) MenuSystem.BeginPushChildMenu(layer, link);
        return true;
    }

    /// <summary>Shows all that the player is asked to agree to, and ends when they have read it. A web page is read elsewhere.</summary>
    public static IEnumerator<Wait> ReadTermsAsync(GameVariables.ConsentMessages terms)
    {
        var link = terms.ExternalURL;
        if (string.IsNullOrEmpty(link)) yield break;
        if (!Engine.Current.Templates.Exists(link))
        {
            WebViewMenu.Follow(link, terms.URLRequiresSecure);
            yield break;
        }
        yield return Wait.For(MenuSystem.BeginPushChildMenu(MessageDialog.DEFAULT_MENU_SYSTEM, link));
        yield return Wait.While(() => ControllerEvent.FindOpen(MessageDialog.DEFAULT_MENU_SYSTEM, link).Exists(), mayLast: true);
    }

    /// <summary>A page to read lies over what the player was doing, also over a dialog that has asked for it.</summary>
    static MenuSystem.LayerType LayerOf(string screen)
    {
        var isToRead = screen is "PF_Menu_Credits" or "PF_Menu_Licenses"
            || screen.StartsWith(AssetAddressConstants.Menu_Reading, StringComparison.Ordinal)
            || screen.StartsWith(AssetAddressConstants.Menu_Base_HowToPlay, StringComparison.Ordinal);
        if (!isToRead) return MenuSystem.LayerType.Primary;
        return MessageDialog.ShowingDialog ? MessageDialog.DEFAULT_MENU_SYSTEM : MenuSystem.LayerType.Popup;
    }

    public void ConfirmAndOpenUrl(string url, string dialogHeader, string dialogBody) =>
        GameManager.OpenLinkAvoidWebViewMenu(url, dialogHeader, dialogBody, secureURL: false);

    /// <summary>A message says so when the player can't go there yet, or nobody can.</summary>
    public void FollowDeepLink(string deepLink)
    {
        if (!TryFollow(deepLink)) MessageDialog.ShowMessage("[SCREEN_LATER_HEADER]", "[SCREEN_LATER]");
    }

    static bool TryFollow(string deepLink)
    {
        try
        {
            var link = DeepLinkUtility.CreateDeepLinkQueryString(deepLink);
            if (StructureController.Inst?.NetClient?.Member is { } member) return DeepLinkUtility.TryNavigateToDeeplink(link, member);
            DeepLinkUtility.BeginNavigateToDeepLink(link);
            return true;
        }
        catch (Exception exception) when (exception is FormatException or ArgumentException)
        {
            Debug.LogWarning($"'{deepLink}' leads nowhere: {exception.Message}");
            return false;
        }
    }
}
