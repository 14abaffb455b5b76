using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

/// <summary>The gift of the day, what is nearly done, and who has written.</summary>
public sealed partial class SessionMenuTabPanelOverview : SessionMenuTabPanel, IListSource
{
    const int CardsInSight = 3;

    readonly List<DailiesTaskCellView.DisplayData> cards = [];
    TaskHandle reset;

    public required DoorShelf Doors { get; init; }
    public required ListView Scroller { get; init; }
    public required SceneObject NoScrollerElements { get; init; }
    public required Label NothingNear { get; init; }
    public required Label AboutWeek { get; init; }
    public required Label Heading { get; init; }
    public required Label ResetLabel { get; init; }
    public required SceneObject ResetTimer { get; init; }
    public required PostCard Post { get; init; }

    public override SessionMenu.TabType TabType => SessionMenu.TabType.Overview;
    /// <summary>Chosen whenever the player comes to the page, has done something, or there is more.</summary>
    public List<DailiesTaskCellView.DisplayData> ShortDailyList { get; } = [];

    public override void BeginInit(VyrnMenu parent, VyrnMenu.MenuData? menuData, bool initComplete)
    {
        base.BeginInit(parent, menuData, initComplete);
        Scroller.Source = this;
        if (!parent.NetMember!.HasUnlockedDailyLoginRewards())
            AboutWeek.SetLocalizedText("[LOGIN_WEEK_FROM_LEVEL_N]", LoginWeek.FirstLevel);
    }

    void ChooseCards()
    {
        var activities = ParentSessionMenu!.DailiesDataList;
        ShortDailyList.Clear();
        ShortDailyList.AddRange(activities.Where(daily => daily.ShowInOverview()));
        cards.Clear();
        cards.AddRange(ShortDailyList);
        if (ShortDailyList.Count > 0) cards.AddRange(activities.Except(ShortDailyList).Take(CardsInSight - ShortDailyList.Count));
        var isAllDone = activities.Count == 0;
        NothingNear.SetLocalizedText(DailyActivities.TellNone(NetMember!, isAllDone ? "[DAILIES_NONE]" : "[DAILIES_NONE_NEAR]"));
        Heading.SetLocalizedText(isAllDone || cards.Count > ShortDailyList.Count ? "[DAILIES_FOR_TODAY]" : "[DAILIES_NEARLY_DONE]");
        var hasBegun = DailyActivities.FindFirstLevel(NetMember!) == null;
        Heading.Object.SetActive(cards.Count > 0 || hasBegun);
        ResetTimer.SetActive(cards.Count > 0 || hasBegun);
        NoScrollerElements.SetActive(ShortDailyList.Count == 0);
        Scroller.ReloadInPlace();
    }

    public override void OnEnter()
    {
        base.OnEnter();
        reset.Kill();
        reset = MecUtility.BeginUpdateCountdownLabel(
            ResetLabel, GameVariables.GetNextDailyReset(NetMember!.LastResetDate), NetMember.GetDateOffset(), () =>
                ResetLabel.SetLocalizedText("[DAILY_RESETS_SOON]"), "[RESET_IN_N]");
        SetGiftSeen(NetMember);
    }

    /// <summary>At home it needs not come up once more.</summary>
    void SetGiftSeen(Member member)
    {
        if (member.HasUnlockedDailyLoginRewards() && !member.IsAccountFlagSet(AccountFlag.DailyLoginRewardSeen))
            Menu!.Ask((ClientRoom_Anchor room) => room.Do_SetDailyLoginRewardsSeen());
    }

    public override void OnExit(bool willBePoppedOrReplaced)
    {
        reset.Kill();
        base.OnExit(willBePoppedOrReplaced);
    }

    public override void RefreshData()
    {
        base.RefreshData();
        ChooseCards();
        LoginWeek.Show(Doors, NetMember!, ParentSessionMenu?.RoomInfo?.DailyLoginWeeklyRewards ?? [], isClaimed: true);
        // The shelf has no door for the day after the week.
        if (NetMember!.DailyLoginRewardDayIndex == DoorShelf.Days - 1 && ParentSessionMenu?.RoomInfo?.DailyLoginNextReward is { } next)
            AboutWeek.Text = $"{"[NEXT_DAY]".Localize()}  {RewardUtility.GetDisplayResourceRewards(next, iconFirst: true)}";
        Post.SetData(NetMember!);
    }

    public override void DailyDataUpdated() => ChooseCards();

    void OnButtonShowDailyLoginPopup()
    {
        if (!InputBlocked)
            MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, Menu_DailyLoginRewards, new DailyLoginRewardsMenu.InitData());
    }

    void ShowMail() => Menu?.SendMenuControllerEvent(VyrnMenu.MenuEvent_ShowMailMenu);

    // What is nearly done, and where that is little, what else there is to do.

    public int GetNumberOfCells(ListView list) => cards.Count;
    public float GetCellViewSize(ListView list, int dataIndex) => DailiesTaskCellView.CardWidth;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var card = list.TakeCell(dataIndex == 0 ? DailiesTaskCellView.NextCard : DailiesTaskCellView.Card);
        card.DeepLinkCallback = ParentSessionMenu!.GoTo;
        card.SetData(cards[dataIndex]);
        return card;
    }
}
