using static Ostrevan.Client.KingdomMenu;

namespace Ostrevan.Client;

/// <summary>The door to all kingdoms. Who has one sees what waits there; who has none finds or founds one.</summary>
public sealed partial class KingdomLandingMenu : EnvironmentMenu
{
    public required SceneObject NonMemberGroup { get; init; }
    public required SceneObject MemberGroup { get; init; }
    public required SceneObject ChoicePanel { get; init; }
    public required KingdomSearchPanel SearchPanel { get; init; }
    public required MetroTile JoinTile { get; init; }
    public required MetroTile CreateTile { get; init; }

    public required MetroTile OverviewTile { get; init; }
    /// <summary>Some who sit at the player's table.</summary>
    public required TWImage[] Guests { get; init; }
    public required CrestAmountDisplay SeasonCrests { get; init; }
    public required CrestAmountDisplay WeeklyCrests { get; init; }
    public required CrestAmountDisplay TotalCrests { get; init; }
    public required MetroTile DefendTile { get; init; }
    public required TWImage BossPortrait { get; init; }
    public required KingdomTileProgress BossLife { get; init; }
    public required MetroTile RosterTile { get; init; }
    public required MetroTile TreasuryTile { get; init; }
    public required MetroTile BazaarTile { get; init; }
    public required KingdomTileProgress BazaarReward { get; init; }
    public required MenuNotificationIcon RestockNotification { get; init; }
    public required MetroTile AdminTile { get; init; }

    SocialRoomController? Controller => Owner?.GetCurrentRoomController<SocialRoomController>();

    public override void LoadData(MenuData? menuData)
    {
        JoinTile.SetBackgroundImage("SA_Battles[tab_kingdom_small]");
        CreateTile.SetBackgroundImage("SA_Battles[tab_founding_small]");
        ShowPrices(() => CreateTile.SetCostText(KingdomCreateNewKingdomMenu.Price, NetMember));
        base.LoadData(menuData);
    }

    public override void OnEnter()
    {
        Unsubscribe();
        ClientRoom_Social.RoomRefreshed += RefreshMemberDisplay;
        if (Controller is { } controller) controller.OnRoomEntered += RefreshMemberDisplay;
        RefreshMemberDisplay();
        base.OnEnter();
    }

    public override void OnExit(bool willBePoppedOrReplaced)
    {
        Unsubscribe();
        base.OnExit(willBePoppedOrReplaced);
    }

    protected override void OnDestroyed()
    {
        Unsubscribe();
        base.OnDestroyed();
    }

    void Unsubscribe()
    {
        ClientRoom_Social.RoomRefreshed -= RefreshMemberDisplay;
        if (Controller is { } controller) controller.OnRoomEntered -= RefreshMemberDisplay;
    }

    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        if (sync.Is(Requests.SearchKingdoms)) SearchPanel.OnKingdomListRetrieved((KingdomInfo[])sync.GetResult()!);
        // The kingdom's profile hears of it last.
        if (sync.Is(Requests.DismissKingdomInvite)) MecUtility.DoActionAfterCertainAmountOfFrames(this, 1, SearchPanel.Refresh);
    }

    protected override void OnRequestRefused(SyncInfo sync)
    {
        if (sync.Is(Requests.SearchKingdoms)) SearchPanel.OnKingdomListRetrieved(null);
        else if (sync.Is(Requests.JoinKingdom)) SearchPanel.LookAgain();
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (message == ControllerEvent_Back && SearchPanel.Object.ActiveInHierarchy && !InputBlocked)
        {
            ShowKingdomList(false);
            return true;
        }
        if (message == MenuMessages.LookChanged.Name && NetMember!.IsInKingdom) Send(MenuMessages.TellNewLook);
        return base.OnControllerEvent(message, data);
    }

    void ShowKingdomList(bool isShown)
    {
        ChoicePanel.SetActive(!isShown);
        SearchPanel.Object.SetActive(isShown);
        if (isShown) SearchPanel.TryRequestKingdomSearch();
    }

    void RefreshMemberDisplay()
    {
        var room = Controller?.KingdomRoom?.NetRoomInfo;
        NonMemberGroup.SetActive(room?.Kingdom == null);
        MemberGroup.SetActive(room?.Kingdom != null);
        if (room?.Kingdom is not { } kingdom)
        {
            if (!SearchPanel.Object.ActiveSelf) ShowKingdomList(false);
            return;
        }
        ShowKingdomList(false);
        SearchPanel.Forget();
        var picture = AssetAddressUtility.DungeonBackground(kingdom.KingdomChapterBackground);
        foreach (var tile in new[] { OverviewTile, DefendTile }) tile.SetBackgroundImage(picture);
        ShowCrests(kingdom, room);
        ShowBoss(kingdom);
        ShowMembers(kingdom, room);
        TreasuryTile.SetText("[KINGDOM_TAB_TREASURY]", "[KINGDOM_N_INGOTS]".Localize(kingdom.Ingots.Localize()));
        ShowBazaar(kingdom, room);
        AdminTile.Object.SetActive(NetMember!.KingdomRank >= GameVariables.Inst.KingdomAdminRank);
    }

    /// <summary>Something has ended a moment ago: clocks may differ.</summary>
    void LookAgain() => MecUtility.DoActionAfterDelay(this, 1, RefreshMemberDisplay);

    void ShowCrests(Kingdom kingdom, KingdomRoomInfo room)
    {
        var now = NetMember!.GetDate();
        var offset = NetMember.GetDateOffset();
        var season = SeasonDataManager.GetActiveSeasonId(now);
        var author = kingdom.GetUgcMemberName(kingdom.LastEditedKingdomNameMemberId, NetMember, room.MemberInfos);
        OverviewTile.TitleText!.PlainText = LocalizationUtility.GetName(kingdom, NetMember);
        OverviewTile.SubTitleText!.PlainText = author == "" ? "" : "[KINGDOM_NAMED_BY]".Localize(author);
        SeasonCrests.Object.SetActive(season >= 0);
        if (season >= 0 && SeasonDataManager.Get(season) is { } running)
            SeasonCrests.SetData(
                kingdom.GetTotalSeasonCrests(season), "[SEASON_CRESTS]", room.CurrentSeasonRank, running.EndDate, offset, LookAgain);
        WeeklyCrests.SetData(
            kingdom.GetWeeklyData(now)?.Crests ?? 0, "[WEEKLY_CRESTS]", -1, GameVariables.GetNextWeeklyReset(now), offset, LookAgain);
        TotalCrests.SetData(kingdom.Crests, "[TOTAL_CRESTS]", room.CurrentAllTimeRank, 0, offset);
    }

    void ShowBoss(Kingdom kingdom)
    {
        var defense = kingdom.GetActiveKingdomDefenseProgress();
        var now = NetMember!.GetDate();
        var boss = DataManager<CharacterData>.Get(defense?.BossCharacterId ?? -1);
        var isHere = defense != null && boss != null && now >= defense.StartDate;
        BossPortrait.SetImageAddress(boss == null ? "" : AssetAddressUtility.ConversationPortrait(boss.FileBase));
        BossLife.Bar.Object.SetActive(isHere);
        BossLife.CountDown(defense == null || now >= defense.EndDate ? 0 : isHere ? defense.EndDate : defense.StartDate,
            NetMember.GetDateOffset(), LookAgain);
        if (defense == null || boss == null)
        {
            DefendTile.SetText("[KINGDOM_TAB_WALL]", "[KINGDOM_WALL_QUIET]");
            return;
        }
        if (isHere) KingdomBossCard.ShowLife(BossLife.Bar, defense);
        DefendTile.SetText(KingdomBossCard.DescribeName(boss),
            isHere ? "[TIER_N]".Localize((defense.Tier + 1).ToNumeral()) : "[KINGDOM_WALL_EXPECTS]");
    }

    /// <summary>Everybody's purchases count for the next gift.</summary>
    void ShowBazaar(Kingdom kingdom, KingdomRoomInfo room)
    {
        BazaarTile.SetText("[KINGDOM_TAB_BAZAAR]", "[TIER_N]".Localize((kingdom.BazaarDealTier + 1).ToNumeral()));
        if (room.GetCurrentBazaarPurchaseReward() is { } reward) BazaarTile.SetIconImage(reward);
        BazaarReward.Bar.Initialise(
            kingdom.BazaarPurchaseRewardPurchaseCount, GameVariables.Inst.GetBazaarPurchaseRequirements(kingdom.BazaarRewardTier));
        BazaarReward.CountDown(GameVariables.GetNextBattlePassReset(kingdom.LastResetDate), NetMember!.GetDateOffset());
        RestockNotification.SetData((NetMember.KingdomNotificationFlags & (int)KingdomNotificationFlags.BazaarRestock) != 0);
    }

    void ShowMembers(Kingdom kingdom, KingdomRoomInfo room)
    {
        var title = TextUtility.RemoveTags(
            kingdom.GetKingdomRankTitle(NetMember!.KingdomRank, NetMember.KingdomRankNameType, NetMember).Localize());
        RosterTile.SetIconImage(AssetAddressUtility.KingdomRankBadgeIcon(NetMember.KingdomRank));
        RosterTile.SetText("[KINGDOM_TAB_GUESTS]",
            $"{"[KINGDOM_MEMBERS_N]".Localize(room.MemberInfos.Count, GameVariables.Inst.KingdomMaxMemberCount)}  ·  {title}");
        var seated = KingdomTable.Seat(room.MemberInfos, NetMember.MemberId);
        foreach (var (i, guest) in Guests.Index())
            guest.SetImageAddress(seated.ElementAtOrDefault(i) is not { } member ? ""
                : AssetAddressUtility.ConversationPortrait(
                    DataManager<CharacterData>.Get(member.HeroCharacterId)?.FileBase, member.HeroSkinId));
    }

    void ShowKingdom(TabType tab) => Owner!.BeginPushChildMenu(AssetAddressConstants.Menu_Kingdom, new InitData(tab));
}
