namespace Ostrevan.Client;

// Somebody has kept a chair for the player. The notice of it was gone after seconds.
public partial class PartyMenu
{
    FoundParty? invitation;
    /// <summary>Of which the table tells; 0 for none.</summary>
    int inviteNews;

    public required Button AcceptInvitationButton { get; init; }
    public required SceneObject InvitationGroup { get; init; }

    /// <summary>Also while the player stands at the table, but not on the way into another room.</summary>
    protected override void OnUpdate()
    {
        if (NetClient is not { RoomChangePossiblyPending: false } client) return;
        var news = client.ShowPendingPartyInvite ? client.PartyInviteNews : 0;
        if (news == inviteNews) return;
        inviteNews = news;
        invitation = null;
        if (news != 0) AskAndShow((ClientRoom_Party room) => room.Do_PartySearch(ClientRoom_Party.OwnPlatform), ShowHost);
        else RefreshData();
    }

    void ShowHost(PartySearchResult found)
    {
        if (GameVariables.Inst.Party.ValidatePartySearchResultsBeforeShowingMenu) DismissStrangers(found);
        invitation = found.InvitedParties.FirstOrDefault();
        RefreshData();
    }

    void ShowInvitation(PartyRoomInfo party)
    {
        var host = party.PartyId == 0 && invitation != null ? invitation.GetLeader() ?? invitation.Members.FirstOrDefault() : null;
        InvitationGroup.SetActive(host != null);
        PanelPartyInfo.CreatePartyButton.SetCallToAction(host == null);
        if (host != null) NoPartyNoBattleHelpLabel.SetLocalizedText(
            "[PARTY_N_KEPT_CHAIR]", LocalizationUtility.GetNameFromMemberInfoString(host.MemberName, NetMember!));
    }

    public void ButtonAcceptInvitation()
    {
        if (!InputBlocked && invitation != null) Send(MenuMessages.JoinParty, invitation.PartyId);
    }
}
