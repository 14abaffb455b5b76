namespace Ostrevan.Client;

/// <summary>Everybody of the kingdom at one table. Who has done most this week sits in the middle.</summary>
public sealed partial class KingdomMenuTabOverview() : KingdomMenuTabPanel(KingdomMenu.TabType.Overview)
{
    /// <summary>From the middle outwards.</summary>
    static readonly int[] chairs = [3, 2, 4, 1, 5, 0, 6];

    TaskHandle aging;

    public required KingdomGuest[] Guests { get; init; }
    public required Label LoginMessageLabel { get; init; }
    public required ItemList<KingdomActivityResource> ActivityList { get; init; }
    public required Button AdminButton { get; init; }
    public required Label WeeklyResetLabel { get; init; }
    public CrestAmountDisplay TotalCrests { get; } = new();
    public CrestAmountDisplay SeasonCrests { get; } = new();
    public required ProgressBar CrestsBar { get; init; }
    public required Label NextRewardLabel { get; init; }
    public required KingdomBossCard Boss { get; init; }

    public override void RefreshState() => StateLabel.PlainText = LocalizationUtility.GetName(Kingdom, NetMember);

    public override void RefreshData()
    {
        if (ParentKingdomMenu.KingdomData == null) return;
        ShowGuests();
        ShowNotices();
        ShowWeek();
        Boss.Show(Kingdom, NetMember!, Now);
        base.RefreshData();
    }

    void ShowGuests()
    {
        var guests = KingdomTable.Seat(RoomInfo.MemberInfos, NetMember!.MemberId);
        foreach (var (place, chair) in chairs.Index()) Guests[chair].Show(guests.ElementAtOrDefault(place), NetMember);
    }

    void ShowNotices()
    {
        ActivityList.Items = [.. Kingdom.ActivityLog];
        AdminButton.Object.SetActive(NetMember!.KingdomRank >= GameVariables.Inst.KingdomAdminRank);
        ShowAges();
    }

    /// <summary>What was said just now is soon an hour old.</summary>
    void ShowAges()
    {
        if (ParentKingdomMenu.KingdomData == null) return;
        var message = TextUtility.RemoveTags(LocalizationUtility.GetLoginMessage(Kingdom, NetMember));
        var author = message == "" || Kingdom.LoginMessageAuthor == "" || Kingdom.LoginMessageDate <= 0 ? "" : DescribeAuthor();
        LoginMessageLabel.Text = $"<i>{message}</i>{author}";
        ActivityList.View.RefreshActiveCells();
        aging = MecUtility.DoActionAtNextDate(this, aging, [Now + TimeUtility.MINUTES_TO_SECONDS], Now, ShowAges);
    }

    string DescribeAuthor()
    {
        var time = TimeUtility.GetTimeSincePeriodStringDynamic(Kingdom.LoginMessageDate, Now, out var units).Localize(units);
        var name = TextUtility.RemoveTags(LocalizationUtility.GetLoginMessageAuthor(Kingdom, NetMember, RoomInfo.MemberInfos));
        return "\n" + TextUtility.ColorString("Text_Detail", $"{name} · {time}");
    }

    void ShowWeek()
    {
        var week = Kingdom.LastResetDate;
        var season = SeasonDataManager.GetActiveSeasonId(Now);
        var thresholds = GameVariables.Inst.KingdomRewardsCrestPerTier;
        MecUtility.BeginUpdateCountdownLabel(
            WeeklyResetLabel, GameVariables.GetNextWeeklyReset(week), NetMember!.GetDateOffset(), () =>
                WeeklyResetLabel.SetLocalizedText("[SOON]"));
        var crests = Kingdom.GetWeeklyData(week)?.Crests ?? 0;
        var tier = Kingdom.GetWeeklyKingdomCrestRewardTier(week);
        CrestsBar.Initialise(crests, thresholds[Math.Min(tier, thresholds.Length - 1)]);
        TotalCrests.SetData(Kingdom.Crests, "[TOTAL_CRESTS]", RoomInfo.CurrentAllTimeRank, 0, 0);
        SeasonCrests.Object.SetActive(season >= 0);
        SeasonCrests.SetData(Kingdom.GetTotalSeasonCrests(season), "[SEASON_CRESTS]", RoomInfo.CurrentSeasonRank, 0, 0);
        if (tier < thresholds.Length && RoomInfo.NextCrestRewardRecipe is { } next)
            // Whoever has come from another kingdom may have had it there.
            NextRewardLabel.SetLocalizedText(
                NetMember.HasKingdomCrestReward(tier, week) ? "[KINGDOM_NEXT_REWARD_OTHERS]" : "[KINGDOM_NEXT_REWARD]",
                RewardUtility.GetDisplayResourceRewards(next.Changes, iconFirst: true));
        else NextRewardLabel.SetLocalizedText("[KINGDOM_ALL_REWARDS_EARNED]");
    }
}
