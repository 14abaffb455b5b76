namespace Ostrevan.Client;

// The player's party, as the platform shows it to others.
public partial class VyrnMenu
{
    /// <param name="overridePartyVisibility">Who may join, if not those whom the party lets in.</param>
    public void OpenOrUpdateOnlineSession(PartyVisibility? overridePartyVisibility = null)
    {
        if (NetClient is not { InParty: true, Member: { } member } client)
        {
            CloseOnlineSession();
            return;
        }
        OnlineSessionManager.Inst?.StartMultiplayerSession(new OnlineSessionData(
            OnlineSessionManager.GetConnectionString(client.PartyId), $"{client.PartyId}",
            member.GetCurrentPlatform(), member.PlatformUserId, client.PartyMemberCount, GameVariables.Inst.Party.MaxPartySize,
            GameServices.Platform.HasCrossPlayPrivilege, (overridePartyVisibility ?? client.PartyVisibility) switch
            {
                PartyVisibility.Public => OnlineJoinRestriction.Public,
                PartyVisibility.Friends => OnlineJoinRestriction.Friends,
                _ => OnlineJoinRestriction.InviteOnly,
            }));
    }

    public void CloseOnlineSession() => OnlineSessionManager.Inst?.StopMultiplayerSession();
    public void PartyJoinDisabled(bool isDisabled) => OnlineSessionManager.Inst?.SetJoinDisabled(isDisabled);
}
