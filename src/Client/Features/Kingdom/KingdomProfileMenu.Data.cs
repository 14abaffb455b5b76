namespace Ostrevan.Client;

public partial class KingdomProfileMenu : VyrnMenu
{
    /// <param name="inviteMailResourceId">The mail that invites the player; 0 for none.</param>
    public sealed class InitData(KingdomInfo? kingdomInfo, long inviteMailResourceId) : MenuData
    {
        public KingdomInfo? KingdomInfo { get; } = kingdomInfo;
        public long InviteMailResourceId { get; } = inviteMailResourceId;
    }
}
