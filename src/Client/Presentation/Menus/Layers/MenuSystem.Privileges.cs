using static Ostrevan.Client.AccountPrivileges;

namespace Ostrevan.Client;

// Menus that the platform lets only some accounts see.
public partial class MenuSystem
{
    static readonly AccountPrivileges[] checkOrder =
        [Multiplayer, CrossPlay, Communications, UserGeneratedContent, SocialNetworkSharing, SharedGamingSessions];

    static bool HasPrivilege(AccountPrivileges privilege) => privilege switch
    {
        Multiplayer => GameServices.Platform.HasMultiplayerPrivilege,
        CrossPlay => GameServices.Platform.HasCrossPlayPrivilege,
        UserGeneratedContent => GameServices.Platform.HasUserGeneratedContentPrivilege,
        _ => true,
    };

    /// <summary>The first that the menu needs and the account does not have.</summary>
    static AccountPrivileges? FindMissingPrivilege(VyrnMenu menu)
    {
        foreach (var privilege in checkOrder)
            if (((int)menu.RequiredAccountPrivileges & 1 << (int)privilege) != 0 && !HasPrivilege(privilege)) return privilege;
        return null;
    }

    static TaskHandle ShowPrivilegeError(AccountPrivileges privilege)
    {
        var name = $"[ACCOUNT_PRIVILEGE_{privilege.ToString().ToUpperInvariant()}]".Localize();
        return MessageDialog.ShowError("[ACCOUNT_PRIVILEGE_ERROR]".Localize(name, ""), button0Text: "[OKAY_HEADER]");
    }
}
