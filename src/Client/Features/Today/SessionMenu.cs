namespace Ostrevan.Client;

/// <summary>What is on today: a holiday, the week's gifts, what can still be done, and the passes.</summary>
public sealed partial class SessionMenu : VyrnTabbedMenu
{
    public enum TabType { AdventCalender, Overview, Dailies, Passes, Count }

    /// <summary>Where the soup is cooked.</summary>
    const int Kitchen = 7;

    int activeTab = (int)TabType.Overview;

    /// <summary>Tell how things stand in each tab.</summary>
    public required Label[] TabStates { get; init; }
    public required Label CalendarName { get; init; }

    public List<DailiesTaskCellView.DisplayData> DailiesDataList { get; } = [];
    /// <summary>The holiday that is on; none without one.</summary>
    public HolidayEventData? Holiday { get; private set; }

    public override bool AwaitsNewDay => true;
    public override bool AwaitsReturn => true;
    public override int InitialTabIndex { get; set; } = (int)TabType.Overview;

    public override int ActiveTabIndex
    {
        get => activeTab;
        set => activeTab = Math.Min(value, TabButtons.Length - 1);
    }

    public override string ActiveTabTypeName => $"{(TabType)activeTab}";

    internal AnchorRoomInfo? RoomInfo => Owner?.GetCurrentRoomController<AnchorRoomController>()?.AnchorRoom?.NetRoomInfo;

    public override void LoadData(MenuData? menuData)
    {
        Holiday = NetMember!.HasUnlockedHolidayEvents()
            && HolidayEventDataManager.GetActiveHolidayEvents(NetMember.GetDate()) is [var first, ..] ? first : null;
        TabButtons[(int)TabType.AdventCalender]!.Object.SetActive(Holiday != null);
        InitialTabIndex = (int)(Holiday != null ? TabType.AdventCalender : TabType.Overview);
        InitialSelection = Holiday != null
            && TabButtons[(int)TabType.AdventCalender]!.ActivatedPanel is SessionMenuTabPanelAdventCalendar calendar
            ? calendar.GiveawayCollectButton.Rectangle : TabButtons[(int)TabType.Overview]!.Rectangle;
        base.LoadData(menuData);
    }

    /// <summary>Only what the player can go to.</summary>
    public void BuildDailiesList()
    {
        if (RoomInfo is not { } room) return;
        DailiesDataList.Clear();
        DailiesDataList.AddRange(new DailyActivities(NetMember!, room, UpdateDailies).Find().Where(CanGoTo));
    }

    bool CanGoTo(DailiesTaskCellView.DisplayData daily) =>
        daily.DeepLink != "" && DeepLinkUtility.CanAccessDeepLink(NetMember!, DeepLinkUtility.CreateDeepLinkQueryString(daily.DeepLink));

    void UpdateDailies()
    {
        if (!this.Exists()) return;
        BuildDailiesList();
        ShowStates();
        (ActivePanel as SessionMenuTabPanel)?.DailyDataUpdated();
    }

    public override void OnEnter()
    {
        ShowPlace();
        ShowToday();
        base.OnEnter();
    }

    internal override bool ShowPlace()
    {
        MenuEnvironmentController.EnterWith(this, PlaceOfHoliday ?? Kitchen);
        return true;
    }

    int? PlaceOfHoliday => int.TryParse(
        Holiday?.BackgroundAddress?.Split('_')[^1], System.Globalization.CultureInfo.InvariantCulture, out var place) ? place : null;

    /// <summary>Letters also come while somebody looks, and some of what there is to do is done in offers that lie over the menu.</summary>
    public override void OnChangeSetApplied(ChangeSet changeSet, object? sneakyObject)
    {
        base.OnChangeSetApplied(changeSet, sneakyObject);
        ShowToday();
    }

    void ShowToday()
    {
        BuildDailiesList();
        RefreshData();
    }

    public void RefreshData()
    {
        ShowStates();
        ActivePanel?.RefreshData();
    }

    void ShowStates()
    {
        var member = NetMember!;
        var now = NetMember!.GetDate();
        if (Holiday != null)
        {
            CalendarName.SetLocalizedText(Holiday.Title);
            var state = TabStates[(int)TabType.AdventCalender];
            MecUtility.BeginUpdateCountdownLabel(
                state, Holiday.EndDate, member.GetDateOffset(), () => state.SetLocalizedText("[EXPIRED]"), "[ENDS_IN_N]");
            TabButtons[(int)TabType.AdventCalender]!.Notification!.SetData(CountHolidayGifts(Holiday, now));
        }
        if (member.HasUnlockedDailyLoginRewards())
            TabStates[(int)TabType.Overview].SetLocalizedText("[DAY_N_OF_SOUP]", Math.Max(0, member.DailyLoginRewardDayIndex) + 1);
        else TabStates[(int)TabType.Overview].SetLocalizedText("[GIFTS_FROM_LEVEL_N]", LoginWeek.FirstLevel);
        if (DailyActivities.FindFirstLevel(member) is { } level)
            TabStates[(int)TabType.Dailies].SetLocalizedText("[UNLOCKS_AT_LEVEL_N]", level);
        else TabStates[(int)TabType.Dailies].SetLocalizedText("[N_LEFT]", DailiesDataList.Count);
        if (member.HasUnlockedQuestPass() && member.GetBattlePass(member.LastResetDate) is { } pass)
            TabStates[(int)TabType.Passes].SetLocalizedText("[QUEST_PASS_LEVEL_N]", pass.GetCurrentLevel());
        else TabStates[(int)TabType.Passes].SetLocalizedText(member.IsVIP ? "[VIP_ACTIVE]" : "[VIP_NOT_ACTIVE]");
    }

    int CountHolidayGifts(HolidayEventData holiday, long now)
    {
        if (NetMember!.GetHolidayEventProgressById(holiday.Id) is not { } progress) return 0;
        var today = holiday.GetCurrentDay(now);
        return progress.GetUnclaimedRewardCount() + (today >= 0 && today < Math.Min(holiday.DailyRewardCount, DoorShelf.Days)
            && !progress.HasCollectedDailyRewardIndex(today)).AsInt();
    }

    /// <summary>Somewhere else, behind the loading screen.</summary>
    internal void GoTo(string deepLink)
    {
        if (!InputBlocked) DeepLinkUtility.TryNavigateToDeeplink(DeepLinkUtility.CreateDeepLinkQueryString(deepLink), NetMember!);
    }
}
