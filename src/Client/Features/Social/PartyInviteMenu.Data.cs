namespace Ostrevan.Client;

public partial class PartyInviteMenu : VyrnMenu
{
    /// <param name="partyMemberInfo">Who is in the party; the menu asks when nobody says.</param>
    /// <param name="forceJoin">Also out of another party.</param>
    public sealed class InitData(long invitePartyId, PartyMemberInfo[]? partyMemberInfo, bool forceJoin) : MenuData
    {
        public long InvitePartyId { get; } = invitePartyId;
        public PartyMemberInfo[]? PartyMemberInfo { get; } = partyMemberInfo;
        public bool ForceJoin { get; } = forceJoin;
    }
}
