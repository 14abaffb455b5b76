namespace Ostrevan.Client;

// Somebody has kept a chair for the player. The notice of it was gone after seconds.
public partial class PartyMenu
{
    FoundParty? invitation;
    bool wasInvited, isLookingForHost;

    public required Button AcceptInvitationButton { get; init; }

    /// <summary>Also while the player stands at the table.</summary>
    protected override void OnUpdate()
    {
        if (NetClient is not { } client || client.ShowPendingPartyInvite == wasInvited) return;
        wasInvited = client.ShowPendingPartyInvite;
        isLookingForHost = wasInvited;
        invitation = null;
        if (wasInvited) Room.Do_PartySearch(ClientRoom_Party.OwnPlatform);
        else RefreshData();
    }

    void TakeFound(PartySearchResult found)
    {
        if (GameVariables.Inst.Party.ValidatePartySearchResultsBeforeShowingMenu) DismissStrangers(found);
        invitation = found.InvitedParties.FirstOrDefault();
        if (!isLookingForHost) ShowFound(found);
        isLookingForHost = false;
        RefreshData();
    }

    void ShowInvitation(PartyRoomInfo party)
    {
        var host = party.PartyId == 0 && invitation != null ? invitation.GetLeader() ?? invitation.Members.FirstOrDefault() : null;
        AcceptInvitationButton.Object.SetActive(host != null);
        PanelPartyInfo.CreatePartyButton.SetCallToAction(host == null);
        if (host != null) NoPartyNoBattleHelpLabel.SetLocalizedText(
            "[PARTY_N_KEPT_CHAIR]", LocalizationUtility.GetNameFromMemberInfoString(host.MemberName, NetMember!));
    }

    public void ButtonAcceptInvitation()
    {
        if (!InputBlocked && invitation != null) Send(MenuMessages.JoinParty, invitation.PartyId);
    }
}
