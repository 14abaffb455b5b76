namespace Ostrevan.Client;

public partial class KingdomProfileMenu : VyrnMenu
{
    /// <summary>Asks who they are, and opens.</summary>
    public static void Show(VyrnMenu menu, long kingdomId) =>
        menu.Ask((ClientRoom room) => room.Do_GetKingdomProfileData(kingdomId), kingdom =>
        {
            if (kingdom != null) menu.Send(MenuMessages.ShowKingdom, kingdom);
        });

    /// <param name="inviteMailResourceId">The mail that invites the player; 0 for none.</param>
    public sealed class InitData(KingdomInfo? kingdomInfo, long inviteMailResourceId) : MenuData
    {
        public KingdomInfo? KingdomInfo { get; } = kingdomInfo;
        public long InviteMailResourceId { get; } = inviteMailResourceId;
    }
}
