namespace Ostrevan.Client;

/// <summary>Parties that would take the player, those who have asked first.</summary>
public sealed class PartySearchResultMenu : VyrnMenu
{
    const int MostPartyMembers = 4;

    public required ItemList<FoundPartyRow> Scroller { get; init; }
    public required Button JoinPartyButton { get; init; }

    /// <summary>0 for none.</summary>
    public long SelectedPartyId { get; private set; }

    [Template(AssetAddressConstants.Menu_PartySearchResults)]
    static SceneObject Build()
    {
        PartySearchResultMenu menu = null!;
        var group = new ToggleGroup { AllowsNone = true };
        menu = new PartySearchResultMenu
        {
            MenuRoomRequest = (int)RoomType.Party, JoinPartyButton = Kit.CallToAction("[JOIN_PARTY]", () => menu.ButtonJoinParty()),
            Scroller = Kit.List<FoundPartyRow>("", () => new PartySearchResultEntry(group)
            {
                GetMember = () => menu.NetMember!, IsSelected = party => menu.SelectedPartyId == party,
                OnItemToggled = (party, isOn) => menu.SetSelectedParty(isOn ? party : 0),
            }),
        };
        menu.Scroller.GetRowLength = PartySearchResultEntry.GetHeight;
        menu.Scroller.Object.Add(group);
        return Kit.Screen("[SEARCH_RESULTS_HEADER]", menu, menu.Scroller.View.Object.Growing(), Kit.Row(menu.JoinPartyButton));
    }

    [Sample]
    static MenuData Sample(Member member) => new InitData(PartySamples.Find(member));

    public override void LoadData(MenuData? menuData)
    {
        var found = menuData!.As<InitData>().SearchResults;
        Scroller.Items =
        [
            .. List("[SEARCH_RESULT_INVITED_PARTIES]", found.InvitedParties),
            .. List("[SEARCH_RESULT_FRIEND_PARTIES]", found.FriendParties),
            .. List("[SEARCH_RESULT_KINGDOM_PARTIES]", found.KingdomParties),
            .. List("[SEARCH_RESULT_PUBLIC_PARTIES]", found.PublicParties),
        ];
        SetSelectedParty(0);
        base.LoadData(menuData);
    }

    static IEnumerable<FoundPartyRow> List(string title, List<FoundParty> parties) =>
        parties.Count == 0 ? [] : parties.Select(party => new FoundPartyRow("", party)).Prepend(new FoundPartyRow(title, null));

    public void SetSelectedParty(long partyId)
    {
        SelectedPartyId = partyId;
        JoinPartyButton.Interactable = partyId != 0;
    }

    public void ButtonJoinParty() => Send(MenuMessages.JoinParty, SelectedPartyId);

    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        if (!sync.Is(Requests.JoinParty) || sync.GetError()) return;
        if (sync.GetResult() is string { Length: > 0 } refusal) MessageDialog.ShowError(refusal, "[ERROR]", "[OKAY]");
        OpenOrUpdateOnlineSession(MostPartyMembers);
        CloseMenu();
    }

    public sealed class InitData(PartySearchResult searchResults) : MenuData
    {
        public PartySearchResult SearchResults { get; } = searchResults;
    }
}
