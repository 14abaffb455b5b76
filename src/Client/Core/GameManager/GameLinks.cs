namespace Ostrevan.Client;

/// <summary>Follows the links that messages hold.</summary>
public sealed class GameLinks : ILinks
{
    public void ConfirmAndOpenUrl(string url, string dialogHeader, string dialogBody) =>
        GameManager.OpenLinkAvoidWebViewMenu(url, dialogHeader, dialogBody, secureURL: false);

    /// <summary>A message says so when the player can't go there yet.</summary>
    public void FollowDeepLink(string deepLink)
    {
        var link = DeepLinkUtility.CreateDeepLinkQueryString(deepLink);
        if (StructureController.Inst?.NetClient?.Member is not { } member) DeepLinkUtility.BeginNavigateToDeepLink(link);
        else if (!DeepLinkUtility.TryNavigateToDeeplink(link, member)) MessageDialog.ShowMessage("[SCREEN_LATER_HEADER]", "[SCREEN_LATER]");
    }
}
