namespace Ostrevan.Client;

/// <summary>The player's own user of a platform: an account of its game service, which keeps achievements and can be linked to the game's
/// account.</summary>
public interface IPlatformUser
{
    bool LoggedIn { get; }
    bool IsUserLogInSupported { get; }
    bool IsUserLogoutSupported { get; }
    bool CanShowAchievements { get; }

    /// <summary>Whether the game's account can be taken from this user, who then begins anew.</summary>
    bool CanUnlink { get; }

    TaskHandle LogIn();
    TaskHandle LogOut();
    void ShowAchievements();
}
