namespace Ostrevan.Client;

/// <summary>A player's battles in a tourney: the last ones, or the best ones, which can be fought again.</summary>
public sealed class TourneyHistoryMenu : EnvironmentMenu
{
    public enum ScoreDisplayModeType { Invalid = -1, History, TopScores, Count }

    const float SwapFadeRate = 0.15f;
    const int HistoryLength = ResourceCache.NumTourneyHistoryKept, TopLength = ResourceCache.NumBestTourneyPointsKept;

    readonly TWImage place = new(), hero = new();

    public required Label HeaderLabel { get; init; }
    public required CharacterSummaryHeader PlayerHeroSummary { get; init; }
    public required TourneyStatsTable Statistics { get; init; }
    public required Label HistoryHeadingLabel { get; init; }
    public required VyrnToggle TopScoresToggle { get; init; }
    public required ItemList<TourneyBattleResultResource?> HistoryScoreList { get; init; }
    /// <summary>Holds all that changes with the list.</summary>
    public required CanvasGroupController HistoryGroup { get; init; }

    /// <summary>A rematch counts only when it brings more.</summary>
    public required Label TourneyTopScoreHelp { get; init; }

    public ScoreDisplayModeType ScoreDisplayMode { get; private set; } = ScoreDisplayModeType.TopScores;

    /// <summary>None while a screen with another room lies above.</summary>
    TourneyRoomInfo? RoomInfo => Owner?.GetCurrentRoomController<PvPTourneyRoomController>()?.PvPRoom?.NetTourneyRoomInfo;

    [Template(AssetAddressConstants.Menu_TourneyHistory)]
    static SceneObject Build()
    {
        TourneyHistoryMenu menu = null!;
        var group = new ToggleGroup();
        var top = (VyrnToggle)Kit.Tab("[TOURNEY_TOP]", group, () => menu.BeginSetScoreDisplayMode(ScoreDisplayModeType.TopScores));
        var history = Kit.Tab("[TOURNEY_LAST]", group, () => menu.BeginSetScoreDisplayMode(ScoreDisplayModeType.History));
        menu = new TourneyHistoryMenu
        {
            MenuRoomRequest = (int)RoomType.PvPTourney, PageTabs = [top, history],
            PlayerHeroSummary = CharacterSummaryHeader.Create(),
            HeaderLabel = Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true), Statistics = TourneyStatsTable.Create(),
            HistoryGroup = new CanvasGroupController { CanvasGroup = new CanvasGroup() },
            HistoryHeadingLabel = Kit.Text("", bold: true), TopScoresToggle = top, TourneyTopScoreHelp = Kit.Note("[TOURNEY_TOP_HELP]"),
            HistoryScoreList = Kit.List<TourneyBattleResultResource?>("", () => new TourneyBattleResultCellView
            {
                GetMember = () => menu.NetMember, Rematch = member => menu.AskForRematch(member),
                OffersRematch = () => menu.ScoreDisplayMode == ScoreDisplayModeType.TopScores,
                IsBetterAvailable = member => menu.IsBetterAvailable(member),
            }),
        };
        var tabs = Kit.Row(10, top, history);
        tabs.Add(group);
        var battles = Kit.Column(18, menu.HistoryHeadingLabel, menu.HistoryScoreList.View.Object.Growing(), menu.TourneyTopScoreHelp);
        battles.Add(menu.HistoryGroup);
        battles.Add(menu.HistoryGroup.CanvasGroup!);
        return SpeakerHalves.Build(menu, menu.place, menu.hero, Kit.Parchment(menu.HeaderLabel, menu.Statistics.Totals),
            Kit.Panel(menu.PlayerHeroSummary, menu.Statistics), Kit.Panel(tabs, battles.Growing()), isOverSecond: false);
    }

    /// <summary>Whoever comes back from a rematch that was not fought may have changed their gear there.</summary>
    public override void OnEnter()
    {
        RefreshData();
        AskAndShow((ClientRoom_PvPTourney room) => room.Do_DescribeAnew(NetMember!), _ => RefreshData());
        base.OnEnter();
    }

    public void RefreshData()
    {
        var member = NetMember!;
        var tourney = RoomInfo!.TourneyData!;
        var progress = member.GetTourneyProgress(tourney.TourneyId)!;
        var trophies = member.GetTourneyTrophies(tourney.Type);
        place.SetImageAddress(TourneyPictures.Background(tourney));
        SpeakerPanel.ShowHero(hero, member);
        HeaderLabel.SetLocalizedText(LocalizationCodesUtility.TourneyName(tourney.Type));
        PlayerHeroSummary.SetOwnHero(member);
        Statistics.SetData(
            (member.GetTourneyStats(tourney.Type), trophies), (progress.TourneyStats, trophies - progress.TrophiesInitial));
        SetScoreDisplayMode(ScoreDisplayMode);
    }

    public void BeginSetScoreDisplayMode(ScoreDisplayModeType mode) =>
        HistoryGroup.BeginSwapByRate(SwapFadeRate, () =>
        {
            SetScoreDisplayMode(mode);
            HistoryScoreList.View.Position = 0;
        });

    /// <exception cref="ArgumentOutOfRangeException">There is no such list.</exception>
    public void SetScoreDisplayMode(ScoreDisplayModeType mode)
    {
        ScoreDisplayMode = mode;
        if (RoomInfo?.TourneyData is not { } tourney || NetMember?.GetTourneyProgress(tourney.TourneyId) is not { } progress) return;
        var isTop = mode == ScoreDisplayModeType.TopScores;
        TopScoresToggle.SetIsOnWithoutNotify(isTop);
        TourneyTopScoreHelp.Object.SetActive(isTop);
        HistoryHeadingLabel.SetLocalizedText(isTop ? "[TOP_N_BATTLES]" : "[LAST_N_BATTLES]", isTop ? TopLength : HistoryLength);
        HistoryScoreList.Items = mode switch
        {
            ScoreDisplayModeType.TopScores => VersusTourneyMenu.Pad(
                progress.TourneyBattleResultsTop, TourneyBattleResultResource.SortByScore, TopLength),
            ScoreDisplayModeType.History => VersusTourneyMenu.Pad(
                progress.TourneyBattleResultsHistory, TourneyBattleResultResource.SortByDate, HistoryLength),
            _ => throw new ArgumentOutOfRangeException(nameof(mode), $"Invalid ScoreDisplayModeType {mode}"),
        };
    }

    bool IsBetterAvailable(long memberId) => ScoreDisplayMode == ScoreDisplayModeType.TopScores
        && RoomInfo is { TourneyData: { } tourney } room && tourney.IsActive(NetMember!.GetDate())
        && NetMember.CountTourneyTokens(tourney) > 0
        && room.PreviousTopScoresMemberIdsWithHigherBasePoints.Contains(memberId);

    public void AskForRematch(long memberId)
    {
        if (InputBlocked) return;
        AskAndShow((ClientRoom_PvPTourney room) => room.Get_OpponentDataForRematch(memberId), opponent => MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_VersusTourneyPlayer, new VersusPlayerMenu.InitData(opponent, -1),
            roomContext: RoomContext));
    }
}
