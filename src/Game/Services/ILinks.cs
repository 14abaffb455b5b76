namespace Ostrevan;

/// <summary>Takes the player to other places, inside the game and outside it.</summary>
public interface ILinks
{
    /// <summary>Goes to a menu of the game, if the player may go there.</summary>
    void FollowDeepLink(string deepLink);

    /// <summary>Opens a web address once the player has agreed to a warning.</summary>
    void ConfirmAndOpenUrl(string url, string dialogHeader, string dialogBody);
}

/// <summary>Leads nowhere.</summary>
public sealed class NoLinks : ILinks
{
    public void FollowDeepLink(string deepLink) { }
    public void ConfirmAndOpenUrl(string url, string dialogHeader, string dialogBody) { }
}
