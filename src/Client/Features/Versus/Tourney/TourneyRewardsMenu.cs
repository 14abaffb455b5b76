using static Ostrevan.Tutorials;

namespace Ostrevan.Client;

/// <summary>What a tourney pays: for points, and for a place among the best.</summary>
public sealed partial class TourneyRewardsMenu : EnvironmentMenu
{
    const float SwapFadeRate = 0.15f;

    /// <summary>From the middle of a lesson's text to what it is about.</summary>
    const float TextReach = 310;

    public required Label TourneyLabel { get; init; }
    public required Label HeaderLabel { get; init; }
    /// <summary>What the player has gathered; for those who take part.</summary>
    public required Label PointsLabel { get; init; }
    public required CollectableRewardsList RewardsList { get; init; }
    public required Button CollectTierRewardsButton { get; init; }
    public required LeaderboardList TourneyLeaderboard { get; init; }
    /// <summary>What counted in the tourney whose ranking is shown.</summary>
    public required TWImage TourneyLeaderboardElementImage { get; init; }
    /// <summary>Holds all that is told of a ranking.</summary>
    public required CanvasGroupController LeaderboardCanvasGroup { get; init; }
    public required LeaderboardListEntry UnrankedPlayerEntry { get; init; }
    public required Label LeaderboardHelpLabel { get; init; }
    public required SceneObject NoLeaderboardEntriesGroup { get; init; }

    readonly TWImage place = new(), umpire = new();
    TourneyRoomInfo info = null!;
    PvPTourneyData Tourney => info.TourneyData!;

    /// <summary>Players who only think of joining are told by another room. Without an answer there is nothing to show.</summary>
    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        if (data.RoomInfo != null) Take(data.RoomInfo);
        else Ask((ClientRoom_Quests room) => room.Do_RequestTourneyInfo(data.TourneyId), Take, CloseMenu);

        void Take(TourneyRoomInfo told)
        {
            info = told;
            if (this.Exists()) base.LoadData(menuData);
        }
    }

    public override void OnPush()
    {
        base.OnPush();
        RefreshData();
        RefreshLeaderboardData(showsPrevious: false);
        if (!NetMember!.HasCompletedTutorial(Id.TourneyRewards) && NetMember.TryGetTourneyProgress(Tourney.TourneyId, out _))
            Engine.Tasks.Start(RunTutorial(), under: Object);
    }

    public void RefreshData()
    {
        var progress = NetMember!.GetTourneyProgress(Tourney.TourneyId);
        var collected = progress?.CollectedRewardTier ?? -1;
        var total = progress?.TotalPoints ?? 0;
        TourneyLabel.SetLocalizedText(LocalizationCodesUtility.TourneyName(Tourney.Type));
        HeaderLabel.SetLocalizedText(LocalizationCodesUtility.TourneyLeagueRewards(NetMember.GetLeague(Tourney), header: true));
        var points = ResourceUtility.GetTourneyRewardTierPointsRequiredForLeague(info.TierRewards);
        CollectableRewardsList.Data[] rows = [.. info.TierRewards.Select((tier, i) => new CollectableRewardsList.Data(
            TourneySteps.NumberOf(i), "[N_PTS]".Localize(points[i].Localize()),
            i <= collected ? CollectStatusType.Collected : total >= points[i] ? CollectStatusType.Collectable
                : CollectStatusType.CannotCollect,
            [.. RewardUtility.GetDisplayResourceChangeRewards(tier.Changes)]))];
        RewardsList.SetData(rows, Tourney.ColorScheme);
        CollectTierRewardsButton.Interactable = Array.Exists(rows, row => row.CollectStatus == CollectStatusType.Collectable);
        CollectTierRewardsButton.Object.SetActive(progress != null);
        PointsLabel.Object.SetActive(progress != null);
        PointsLabel.SetLocalizedText("[N_PTS]", total.Localize());
        place.SetImageAddress(TourneyPictures.Background(Tourney));
    }

    public void ButtonCollectRewards() => AskAndShow((ClientRoom_PvPTourney room) => room.Do_CollectTourneyTierRewards(), rewards =>
    {
        StructureController.UpdateDisplayedCurrenciesWithRewards(rewards, RewardsList.Rectangle!.GetWorldArea());
        RefreshData();
    });

    // The ranking.

    /// <summary>For players who have not joined, this and the invitation to join would lie over the profile that they ask for.</summary>
    public override bool OnControllerEvent(string message, object? data)
    {
        if (message == MenuMessages.ShowMember.Name && Owner is { Layer: MenuSystem.LayerType.Popup } popups) popups.BeginPopAllMenus();
        return base.OnControllerEvent(message, data);
    }

    public void ToggleShowPreviousLeaderboard(bool isOn) =>
        LeaderboardCanvasGroup.BeginSwapByRate(SwapFadeRate, () => RefreshLeaderboardData(isOn));

    /// <summary>The ranks of the last tourney are shown with what this one pays for them.</summary>
    public void RefreshLeaderboardData(bool showsPrevious)
    {
        var (id, element, entries) = showsPrevious
            ? (info.PreviousTourneyId, info.PreviousTourneyElement, info.PreviousTourneyLeaderboardEntries)
            : (Tourney.TourneyId, Tourney.TourneyElement, info.LeaderboardEntries);
        TourneyLeaderboardElementImage.Object.SetActive(element != ElementType.None);
        if (element != ElementType.None) TourneyLeaderboardElementImage.SetImageAddress(AssetAddressUtility.MasteryIcon((int)element));
        var search = 0;
        var rows = Array.ConvertAll(entries, entry => new LeaderboardList.Data(
            entry, LeaderboardMenu.GetLeaderboardRewardsForRank(info.LeaderboardRewards, entry.Rank, ref search),
            entry.MemberId == NetMember!.MemberId));
        NoLeaderboardEntriesGroup.SetActive(rows.Length == 0);
        TourneyLeaderboard.Object.SetActive(rows.Length > 0);
        if (rows.Length > 0) TourneyLeaderboard.SetData(rows, this);

        var own = Array.FindLast(rows, row => row.EntryHighlighted) ?? DescribeUnlisted(id, ref search);
        UnrankedPlayerEntry.Object.SetActive(own != null);
        LeaderboardHelpLabel.Object.SetActive(own == null);
        UnrankedPlayerEntry.SetHighlighted(true);
        if (own != null) UnrankedPlayerEntry.SetData(own, this);
        else if (showsPrevious) LeaderboardHelpLabel.SetLocalizedText("[PREVIOUS_TOURNEY_LEADERBOARD_UNQUALIFIED]");
        else
            LeaderboardHelpLabel.SetLocalizedText(
                "[TOURNEY_LEADERBOARD_HELP]", TourneySteps.NumberOf(GameVariables.Inst.PvP.LeaderboardQualificationRewardTier));
    }

    /// <summary>A player whose rank is known, but too low for the list.</summary>
    LeaderboardList.Data? DescribeUnlisted(long tourney, ref int search) =>
        NetMember!.GetTourneyProgress(tourney) is not { Rank: >= 0 } progress ? null : new LeaderboardList.Data(
            new TourneyLeaderboardEntry
            {
                MemberId = NetMember.MemberId, HeroName = NetMember.Name, Points = progress.TotalPoints, Rank = progress.Rank,
            }, LeaderboardMenu.GetLeaderboardRewardsForRank(info.LeaderboardRewards, int.MaxValue, ref search));

    /// <summary>Once for each account.</summary>
    IEnumerator<Wait> RunTutorial()
    {
        yield return Wait.While(() => Owner!.Transitioning);
        for (var step = StepId.TourneyRewards1; step <= StepId.TourneyRewards6; step++)
            yield return Wait.For(Engine.Tasks.Start(Explain(step, FindSubject(step)), under: Object));
    }

    /// <summary>The lists have no rows yet when the lesson begins.</summary>
    RectTransform? FindSubject(StepId step) => step switch
    {
        StepId.TourneyRewards2 => RewardsList.Rectangle,
        StepId.TourneyRewards3 =>
            RewardsList.GetEntry(GameVariables.Inst.PvP.LeaderboardQualificationRewardTier)?.Rectangle ?? RewardsList.Rectangle,
        StepId.TourneyRewards4 =>
            (RectTransform)(TourneyLeaderboard.Object.ActiveSelf ? TourneyLeaderboard.Object : NoLeaderboardEntriesGroup).Transform,
        StepId.TourneyRewards5 => CollectTierRewardsButton.Rectangle,
        _ => null,
    };

    /// <summary>The text stands beside it, towards the other half of the screen, or over the middle of an upright one.</summary>
    IEnumerator<Wait> Explain(StepId step, RectTransform? about)
    {
        var isWide = Engine.Screen.Orientation != Orientation.Portrait;
        var place = about == null ? default : Rectangle!.TransformWorldPositionToLocalSpace(about.Position);
        if (about != null) place.X = isWide ? place.X - MathF.Sign(place.X) * (about.Width / 2 + TextReach) : 0;
        return TutorialMenu.HighlightTutorial(
            step, place, this, about == null ? [] : [about.Object], TutorialMenu.HorizontalAlignments.Center,
            enableInputBlocker: about != null, mandatory: true,
            tutorialCompleteId: step == StepId.TourneyRewards6 ? Id.TourneyRewards : Id.Invalid);
    }

    public sealed class InitData : MenuData
    {
        public InitData(TourneyRoomInfo roomInfo) => (RoomInfo, TourneyId) = (roomInfo, roomInfo.TourneyData!.TourneyId);

        /// <summary>The menu asks for the rest.</summary>
        public InitData(long tourneyId) => TourneyId = tourneyId;

        public TourneyRoomInfo? RoomInfo { get; }
        public long TourneyId { get; }
    }
}
