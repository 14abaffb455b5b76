namespace Ostrevan.Client;

/// <summary>Follows the links that messages hold.</summary>
public sealed class GameLinks : ILinks
{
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
