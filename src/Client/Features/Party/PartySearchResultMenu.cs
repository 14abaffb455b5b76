namespace Ostrevan.Client;

/// <summary>Parties that would take the player, those who have asked first. The chosen one sits at its table, with a chair left.</summary>
public sealed partial class PartySearchResultMenu : VyrnMenu
{
    const int MostPartyMembers = 4, PlaceOfNoBattle = 1;

    public required ItemList<FoundPartyRow> Scroller { get; init; }
    public required Button JoinPartyButton { get; init; }
    public required TableGuest[] Guests { get; init; }
    public required TWImage Place { get; init; }
    public required Label KindLabel { get; init; }
    public required Label BattleLabel { get; init; }
    public required GearScoreRow Scores { get; init; }

    /// <summary>0 for none.</summary>
    public long SelectedPartyId { get; private set; }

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
        Choose(Scroller.Items.FirstOrDefault(row => row.Party != null));
        base.LoadData(menuData);
    }

    /// <summary>The player may come back with another hero, who takes the free chair.</summary>
    public override void OnEnter()
    {
        Choose(Scroller.Items.FirstOrDefault(row => row.Party is { } party && party.PartyId == SelectedPartyId));
        base.OnEnter();
    }

    static IEnumerable<FoundPartyRow> List(string kind, List<FoundParty> parties) =>
        parties.Count == 0 ? [] : parties.Select(party => new FoundPartyRow(kind, party)).Prepend(new FoundPartyRow(kind, null));

    void Choose(FoundPartyRow? row)
    {
        SelectedPartyId = row?.Party?.PartyId ?? 0;
        JoinPartyButton.Interactable = SelectedPartyId != 0;
        if (row?.Party is not { } party) return;
        KindLabel.SetLocalizedText(row.Kind);
        ShowBattle(party);
        ShowGuests(party);
    }

    void ShowBattle(FoundParty party)
    {
        var battle = DataManager<BattleData>.Get(party.BattleId);
        var hero = NetMember!.GetActiveHero();
        // The enemies are as strong as the strongest at the table, who may be the player.
        var level = party.Members.Select(member => member.HeroLevel).Append(hero?.Level ?? 0).Max();
        BattleLabel.Text = PartyTexts.DescribeBattle(party.BattleId);
        Place.SetImageAddress(AssetAddressUtility.DungeonBackground(
            StoryQuestDataManager.GetChapterFromBattleId(party.BattleId)?.ChapterIndex ?? PlaceOfNoBattle));
        Scores.Object.SetActive(battle != null && level > 0);
        if (battle != null && level > 0)
            Scores.SetData(hero?.GetGearScore() ?? 0,
                MeasuredScores.OfChoice(battle.BattleType, battle.GetGearScoreDataForBattle(party.Difficulty, level), level));
    }

    /// <summary>Behind those who are there the player sees the own hero, who could be.</summary>
    void ShowGuests(FoundParty party)
    {
        foreach (var (place, guest) in Guests.Index())
            if (party.Members.ElementAtOrDefault(place) is { } member)
            {
                guest.Show(member.HeroCharacterId, skinId: -1, isMarked: false);
                guest.Name.PlainText = LocalizationUtility.GetNameFromMemberInfoString(member.MemberName, NetMember!);
                guest.About.Text = member.Leader ? "[PARTY_LEADS_LV_N]".Localize(member.HeroLevel) : "[LV_N]".Localize(member.HeroLevel);
            }
            else if (place > party.Members.Count || NetMember!.GetActiveHero() is not { } hero) guest.Hide();
            else
            {
                guest.Show(hero.CharacterId, hero.SkinId, isMarked: true, isExpected: true);
                guest.Name.SetLocalizedText("[PARTY_YOUR_CHAIR]");
                guest.About.SetLocalizedText("[PARTY_CHAIR_IS_FREE]");
            }
    }

    public void ButtonJoinParty() => Send(MenuMessages.JoinParty, SelectedPartyId);

    /// <summary>The player reads at the table why a party has not taken them.</summary>
    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        if (sync.Is(Requests.JoinParty)) CloseMenu();
    }

    public sealed class InitData(PartySearchResult searchResults) : MenuData
    {
        public PartySearchResult SearchResults { get; } = searchResults;
    }
}
