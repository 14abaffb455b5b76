using TourneyType = Ostrevan.PvPTourneyData.TourneyType;

namespace Ostrevan.Client;

/// <summary>A tourney that the player takes part in: what counts, how it stands, and what comes next.</summary>
public sealed partial class VersusTourneyMenu : EnvironmentMenu, IOwnInventory
{
    public required Label HeaderLabel { get; init; }
    public required TWImage BackgroundImage { get; init; }
    /// <summary>Who could be met next.</summary>
    public required TWImage[] Opponents { get; init; }
    public required Label TourneyTypeLabel { get; init; }
    public required Label RulesLabel { get; init; }
    public required Label TourneyTimeRemainingLabel { get; init; }
    public required Label PvPTokensLabel { get; init; }
    public required Label PvPTokensRegenLabel { get; init; }
    public required Label PlayerGearScoreLabel { get; init; }
    public required Dropdown LoadoutDropdown { get; init; }
    public required TWImage RulesImage { get; init; }
    public required TWImage LeagueImage { get; init; }
    public required Label LeagueLabel { get; init; }
    public required Label TrophyLabel { get; init; }

    /// <summary>Victories in a row, and what they add.</summary>
    public required Label WinStreakLabel { get; init; }
    public required ProgressBar ScoreProgressBar { get; init; }
    public required Label RewardTierLabel { get; init; }
    public required ResourceList RewardsList { get; init; }
    public required SceneObject AllRewardsCollectedGroup { get; init; }
    public required Button CollectRewardsButton { get; init; }
    public required Button FindOpponentButton { get; init; }
    public required MenuNotificationIcon RewardsToCollectNotification { get; init; }
    public required MenuNotificationIcon BetterScoreAvailableThroughRematchNotification { get; init; }
    public required ItemList<TourneyBattleResultResource?> TopScoreList { get; init; }

    public PvPTourneyData TourneyData { get; private set; } = null!;

    ClientRoom_PvPTourney Room => Owner?.GetCurrentRoomController<PvPTourneyRoomController>()?.PvPRoom
        ?? throw new InvalidOperationException("Unknown room");

    public override void LoadData(MenuData? menuData)
    {
        TourneyData = (menuData as InitData)?.TourneyData ?? Room.NetTourneyRoomInfo.TourneyData!;
        base.LoadData(menuData);
    }

    public override void OnEnter()
    {
        ShowWhatIsWorn();
        AudioManager.SetGameState("Menu");
        base.OnEnter();
    }

    protected override void OnLoadoutChosen() => ShowWhatIsWorn();

    void ShowWhatIsWorn()
    {
        RefreshData();
        AskAndShow((ClientRoom_PvPTourney room) => room.Do_DescribeAnew(NetMember!), _ => RefreshData());
    }

    public void RefreshData()
    {
        var member = NetMember!;
        var type = TourneyData.Type;
        var progress = member.GetTourneyProgress(TourneyData.TourneyId)
            ?? throw new InvalidOperationException($"Tourney progress for {type} Tourney Id {TourneyData.TourneyId} does not exist!");
        var name = LocalizationCodesUtility.TourneyName(type).Localize();
        var subtitle = TourneyData.LocalizeTourneySubtitle();
        (HeaderLabel.Text, TourneyTypeLabel.Text) = type == TourneyType.Open ? (name, subtitle) : (subtitle, name);
        BackgroundImage.SetImageAddress(TourneyPictures.Background(TourneyData));
        RulesLabel.Text = TourneyData.LocalizeRules(member);
        RulesImage.SetImageAddress(TourneyData.TourneyElement == ElementType.None
            ? AssetAddressUtility.PvPTourneyIcon(type) : AssetAddressUtility.MasteryIcon((int)TourneyData.TourneyElement));
        ShowTokens(member, progress);
        PlayerGearScoreLabel.Text = member.GetActiveHero()!.GetGearScore().Localize();
        LoadoutDropdown.SetLoadoutDropdownOptions(member.GetActiveHero()!);
        ShowOpponents();
        ShowLeague(member, progress);
        ShowRewards(progress);
        var battles = progress.TourneyBattleResultsTop.Where(battle => battle.TourneyScore > 0).ToList();
        TopScoreList.Items = Pad(battles, TourneyBattleResultResource.SortByScore, ResourceCache.NumBestTourneyPointsKept);
        CallToFight(progress);
        TourneyCountdown.ShowEnd(TourneyTimeRemainingLabel, member, TourneyData, Close);
    }

    void ShowTokens(Member member, TourneyProgressResource progress)
    {
        PvPTokensLabel.SetLocalizedText(
            "[N/N_MAX_SIZED]", member.CountTourneyTokens(TourneyData), member.GetResourceCap(ResourceCapType.TourneyTokens));
        TourneyCountdown.ShowTokens(PvPTokensRegenLabel, member, TourneyData, progress, onCome: () =>
        {
            ShowTokens(member, progress);
            if (IsOwnersActiveMenu()) CallToFight(progress);
        });
    }

    /// <summary>Whoever has no token left can only look whom they will meet.</summary>
    void CallToFight(TourneyProgressResource progress)
    {
        var hasToken = NetMember!.CountTourneyTokens(TourneyData) > 0;
        BetterScoreAvailableThroughRematchNotification.SetData(
            hasToken && Room.NetTourneyRoomInfo.PreviousTopScoresMemberIdsWithHigherBasePoints.Length > 0);
        FindOpponentButton.SetCallToAction(hasToken && !progress.CanCollectRewards(Room.TierPointsRequired));
    }

    /// <summary>What was won can still be taken. The rest comes by mail.</summary>
    void Close()
    {
        FindOpponentButton.Interactable = false;
        BetterScoreAvailableThroughRematchNotification.SetData(false);
    }

    void ShowOpponents()
    {
        var info = Room.NetTourneyRoomInfo;
        Opponent?[] opponents = info.PossibleOpponents.Length > 0 ? [.. info.PossibleOpponents] : [info.CurrentOpponent];
        foreach (var (i, figure) in Opponents.Index())
            figure.SetImageAddress(opponents.ElementAtOrDefault(i)?.HeroDataProgress is { } hero
                ? AssetAddressUtility.ConversationPortrait(DataManager<CharacterData>.Get(hero.Id)?.FileBase, hero.SkinId) : "");
    }

    /// <summary>The places that are still free show as well.</summary>
    internal static TourneyBattleResultResource?[] Pad(
        List<TourneyBattleResultResource> results, Comparison<TourneyBattleResultResource> order, int places)
    {
        var sorted = results.ToList();
        sorted.Sort(order);
        return [.. Enumerable.Range(0, places).Select(sorted.ElementAtOrDefault)];
    }

    void ShowLeague(Member member, TourneyProgressResource progress)
    {
        var trophies = member.GetTourneyTrophies(TourneyData.Type);
        LeagueImage.SetImageAddress(AssetAddressUtility.PvPLeagueIcon(progress.League));
        LeagueLabel.SetLocalizedText(LocalizationCodesUtility.VersusLeague(progress.League));
        TrophyLabel.Text = TellTrophies(trophies, progress.League);
        var bonus = (int)MathF.Round((GameVariables.Inst.PvP.WinStreakMultiplier.ClampedGet(progress.WinStreak) - 1) * 100);
        WinStreakLabel.Text = "[CURRENT_WINNING_STREAK:_N]".Localize(progress.WinStreak)
            + (bonus < 1 ? "" : " " + "[+PERCENT_N%]".Localize(bonus));
    }

    /// <summary>The league changes only with the next week, up or down.</summary>
    static string TellTrophies(int trophies, int league)
    {
        var variables = GameVariables.Inst.PvP;
        var owned = "[DUEL_TROPHIES]".Localize(trophies.Localize());
        var reached = variables.GetLeagueFromTrophies(trophies);
        if (reached != league) return owned + " · " + "[LEAGUE_NEXT_WEEK]".Localize(NameOf(reached));
        var next = league + 1;
        if (next == variables.LeagueCount) return owned;
        return LocalizationUtility.LocalizeTrophies(trophies, league) + " · "
            + "[PROMOTION_TO_LEAGUE_AT_N]".Localize(NameOf(next), variables.GetTrophiesRequiredForLeague(next) - trophies);

        static string NameOf(int league) => LocalizationCodesUtility.VersusLeague(league).Localize();
    }

    /// <summary>Those that are ready; when there are none, the next ones to reach.</summary>
    void ShowRewards(TourneyProgressResource progress)
    {
        var points = Room.TierPointsRequired;
        var steps = TourneySteps.Show(RewardTierLabel, ScoreProgressBar, progress, points);
        var canCollect = progress.CanCollectRewards(points);
        RewardsToCollectNotification.SetData(canCollect);
        CollectRewardsButton.Interactable = canCollect;
        CollectRewardsButton.SetCallToAction(canCollect);

        List<ResourceChange> preview = [];
        foreach (var tier in steps)
            ResourceUtility.AddOrConsolidateRange(
                preview, Room.NetTourneyRoomInfo.TierRewards[tier].Changes.Select(change => change.Clone()).ToArray());
        AllRewardsCollectedGroup.SetActive(preview.Count == 0);
        RewardsList.Object.SetActive(preview.Count > 0);
        RewardsList.SetResources(preview);
    }

    public void ButtonCollectRewards() => AskAndShow((ClientRoom_PvPTourney room) => room.Do_CollectTourneyTierRewards(), rewards =>
    {
        StructureController.UpdateDisplayedCurrenciesWithRewards(rewards, CollectRewardsButton.Rectangle!.GetWorldArea());
        RefreshData();
    });

    /// <exception cref="InvalidOperationException">The room offers nobody.</exception>
    public void ButtonFindOpponent()
    {
        var info = Room.NetTourneyRoomInfo;
        if (info.PossibleOpponents.Length > 0)
            MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_TourneyChooseOpponent,
                new TourneyChooseOpponentMenu.InitData(info), roomContext: RoomContext);
        else if (info.CurrentOpponent?.HeroDataProgress == null)
            throw new InvalidOperationException($"No opponent for {RoomContext} Tourney!");
        else
            MenuSystem.BeginPushChildMenu(
                MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_VersusTourneyPlayer, roomContext: RoomContext);
    }

    public void ButtonShowHistory() => Send(MenuMessages.ShowTourneyHistory);
    public void ButtonShowRewards() => Send(MenuMessages.ShowRewardsOfTourney);
    public void ButtonShowHowToPlay() => SendMenuControllerEvent(MenuMessages.ShowHowToPlay.Name);
    public void OpenInventory(InventoryMenu.DisplayModeType displayMode) => DuelInventory.Open(this, displayMode);

    public sealed class InitData(PvPTourneyData tourneyData) : MenuData
    {
        public PvPTourneyData TourneyData { get; } = tourneyData;
    }
}
