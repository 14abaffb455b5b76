namespace Ostrevan.Client;

// The player's party, as the platform shows it to others.
public partial class VyrnMenu
{
    static IOnlineSessions? OnlineSessions => PlatformManager.Inst?.OnlineSessions;

    /// <param name="overridePartyVisibility">Who may join, if not those whom the party lets in.</param>
    public void OpenOrUpdateOnlineSession(int maxPlayers, PartyVisibility? overridePartyVisibility = null)
    {
        if (NetClient is not { InParty: true, Member: { } member } client)
        {
            CloseOnlineSession();
            return;
        }
        OnlineSessions?.Open(new OnlineSessionData(
            $"PartyId={client.PartyId}", $"{client.PartyId}", member.GetCurrentPlatform(), member.PlatformUserId, client.PartyMemberCount, maxPlayers,
            GameServices.Platform.HasCrossPlayPrivilege, (overridePartyVisibility ?? client.PartyVisibility) switch
            {
                PartyVisibility.Public => OnlineJoinRestriction.Public,
                PartyVisibility.Friends => OnlineJoinRestriction.Friends,
                _ => OnlineJoinRestriction.InviteOnly,
            }));
    }

    public void CloseOnlineSession() => OnlineSessions?.Close();
    public void PartyJoinDisabled(bool isDisabled) => OnlineSessions?.SetPartyJoinDisabled(isDisabled);
}
