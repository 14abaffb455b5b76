namespace Ostrevan.Client;

/// <summary>Follows the links that messages hold.</summary>
public sealed class GameLinks : ILinks
{
    public void ConfirmAndOpenUrl(string url, string dialogHeader, string dialogBody) =>
        GameManager.OpenLinkAvoidWebViewMenu(url, dialogHeader, dialogBody, secureURL: false);

    /// <summary>No menu can be reached by a link yet.</summary>
    public void FollowDeepLink(string deepLink)
    {
        Debug.LogWarning($"No menu answers the link {deepLink} yet.");
        MessageDialog.ShowMessage("[SCREEN_LATER_HEADER]", "[SCREEN_LATER]");
    }
}
