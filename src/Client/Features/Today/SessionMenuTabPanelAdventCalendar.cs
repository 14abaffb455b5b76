using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

/// <summary>A holiday: its doors, which open on their own day only, its tasks, and what is sold for it.</summary>
public sealed partial class SessionMenuTabPanelAdventCalendar : SessionMenuTabPanel
{
    readonly RecipeParser parser = new();
    TaskHandle dayTimer, offerTimer, clock;

    public required Label Title { get; init; }
    public required Label TimeLabel { get; init; }
    public required TWImage HolidayPortraitImage { get; init; }
    public required Label GreetingLabel { get; init; }
    public required DoorShelf DailyIcons { get; init; }
    public required Button GiveawayCollectButton { get; init; }
    public required Label GiveawayTimerText { get; init; }
    public required DailiesTaskCellView TaskCard { get; init; }
    public required MenuNotificationIcon TaskCardNotificationIcon { get; init; }
    public required SceneObject OfferCardObject { get; init; }
    public required Label OfferTitle { get; init; }
    public required TWResourceIcon OfferIcon { get; init; }
    public required VyrnButton OfferViewButton { get; init; }
    public required Label OfferTimerText { get; init; }
    public required SceneObject OfferTimer { get; init; }
    public required Label OfferPurchasedText { get; init; }

    public int CurrentDayIndex { get; private set; }
    /// <summary>Of which the player reads below the doors.</summary>
    public int SelectedDayIndex { get; private set; }
    public HolidayEventData? CurrentEventData => ParentSessionMenu?.Holiday;
    public HolidayEventProgressResource? CurrentEventProgressResource =>
        CurrentEventData == null ? null : NetMember!.GetHolidayEventProgressById(CurrentEventData.Id);
    public OfferResource? FlashOfferResource { get; private set; }

    public override SessionMenu.TabType TabType => SessionMenu.TabType.AdventCalender;

    /// <summary>Days without a gift count as gone.</summary>
    int DoorCount => Math.Min(CurrentEventData!.DailyRewardCount, DoorShelf.Days);

    /// <summary>Nobody has missed what was before they came.</summary>
    int FirstDoor =>
        CurrentEventProgressResource is { } progress ? Math.Max(0, CurrentEventData!.GetCurrentDay(progress.JoinDate)) : 0;

    public override void BeginInit(VyrnMenu parent, VyrnMenu.MenuData? menuData, bool initComplete)
    {
        base.BeginInit(parent, menuData, initComplete);
        TaskCard.DeepLinkCallback = _ => ButtonViewTasks();
        if (CurrentEventData == null) return;
        SelectedDayIndex = Math.Clamp(CurrentEventData.GetCurrentDay(NetMember!.GetDate()), 0, DoorShelf.Days - 1);
        FlashOfferResource = FindOffer(NetMember);
    }

    /// <summary>The most important one that runs; without any, the last that was sold out.</summary>
    static OfferResource? FindOffer(Member member)
    {
        if (member.GetActiveOffers(member.GetDate(), GameManager.Platform) is not { Count: > 0 } active)
            return member.Offers.FindLast(offer => offer.RemainingPurchases < 1);
        return active.Where(offer => offer.StartDate != 0).MaxBy(offer => offer.Priority) ?? active[0];
    }

    public override void OnExit(bool willBePoppedOrReplaced)
    {
        dayTimer.Kill();
        offerTimer.Kill();
        clock.Kill();
        base.OnExit(willBePoppedOrReplaced);
    }

    public override void RefreshData()
    {
        if (CurrentEventData is not { } holiday) return;
        FollowDay(holiday.GetCurrentDay(NetMember!.GetDate()));
        Title.SetLocalizedText(holiday.Title);
        ShowTime(holiday);
        GreetingLabel.SetLocalizedText(holiday.Title?.Replace("_TITLE]", "_DESC]", StringComparison.Ordinal));
        HolidayPortraitImage.SetImageAddress(AssetAddressUtility.ConversationPortrait(holiday.CharacterFileBase));
        if (ParentSessionMenu?.RoomInfo is not { } room) return;
        ShowTasks(holiday, room);
        ShowDoors(holiday, room);
        ShowChosenDay(holiday);
        ShowOffer();
    }

    void ShowTime(HolidayEventData holiday)
    {
        var now = NetMember!.GetDate();
        TimeLabel.Text = TellTime(holiday, now);
        clock = MecUtility.DoActionAtNextDate(this, clock, now < holiday.EndDate ? [now + 1] : [], now, () => ShowTime(holiday));
    }

    /// <summary>Until when it lasts, and what can still be had of it.</summary>
    string TellTime(HolidayEventData holiday, long now)
    {
        if (now >= holiday.EndDate) return "[ERROR_EVENT_HAS_FINISHED]".Localize();
        var end = "[EVENT_ENDS_IN]".Localize(
            LocalizationUtility.GetTimeSpan(holiday.EndDate - now),
            LocalizationUtility.GetMoment(holiday.EndDate - NetMember!.GetDateOffset(), Utc.GetDate()));
        var doors = Enumerable.Range(0, DoorCount).Count(day => day >= CurrentDayIndex && !IsCollected(day));
        return doors == 0 ? end : $"{end} · {(doors == 1 ? "[ONE_DOOR_TO_COME]" : "[N_DOORS_TO_COME]").Localize(doors)}";
    }

    /// <summary>Who looks at today's door at midnight sees the next one.</summary>
    void FollowDay(int today)
    {
        if (SelectedDayIndex == CurrentDayIndex) SelectedDayIndex = Math.Clamp(today, 0, DoorShelf.Days - 1);
        CurrentDayIndex = today;
    }

    // The doors.

    /// <exception cref="InvalidOperationException">The room does not know what a day gives.</exception>
    void ShowDoors(HolidayEventData holiday, AnchorRoomInfo room)
    {
        foreach (var (day, door) in DailyIcons.Doors.Index())
        {
            var isThere = day >= FirstDoor && day < DoorCount;
            door.Object.SetActive(isThere);
            if (!isThere) continue;
            var recipe = holiday.DailyRewardRecipeIds![day];
            var gifts = room.HolidayEventDailyRewardRecipes?.GetValueOrDefault(recipe)
                ?? throw new InvalidOperationException(
                    $"Failed to find Holiday Event Daily Reward recipe id \"{recipe}\" for event id: {holiday.Id}");
            door.SetData(day, FindState(day), IsCollected(day), gifts.GetResourceRewardChanges().FirstOrDefault());
            // The one of the day stands out by itself.
            door.ChosenMark.Enabled = day == SelectedDayIndex && day != CurrentDayIndex;
        }
        DailyIcons.Enlarge(CurrentDayIndex);
    }

    bool IsCollected(int day) => CurrentEventProgressResource?.HasCollectedDailyRewardIndex(day) == true;

    DayDoor.State FindState(int day) => (day - CurrentDayIndex) switch
    {
        0 => DayDoor.State.Today,
        1 => DayDoor.State.Next,
        > 1 => DayDoor.State.Later,
        _ => IsCollected(day) ? DayDoor.State.Taken : DayDoor.State.Missed,
    };

    /// <summary>The calendar goes on by itself when a day is over.</summary>
    void ShowChosenDay(HolidayEventData holiday)
    {
        var isOpen = SelectedDayIndex == CurrentDayIndex && SelectedDayIndex < DoorCount && !IsCollected(SelectedDayIndex);
        GiveawayCollectButton.Object.SetActive(isOpen && CurrentEventProgressResource != null);
        GiveawayTimerText.Object.SetActive(!GiveawayCollectButton.Object.ActiveSelf);
        var isComing = SelectedDayIndex > CurrentDayIndex && SelectedDayIndex < DoorCount;
        var nextDay = holiday.StartDate + (isComing ? SelectedDayIndex : CurrentDayIndex + 1) * TimeUtility.SECONDS_IN_DAY;
        dayTimer.Kill();
        if (isComing) dayTimer = MecUtility.BeginUpdateCountdownLabel(
            GiveawayTimerText, nextDay, NetMember!.GetDateOffset(), RefreshSoon, "[DOOR_N_OPENS_IN_N]", parameters: [SelectedDayIndex + 1]);
        else
        {
            GiveawayTimerText.SetLocalizedText(
                IsCollected(SelectedDayIndex) ? "[DOOR_COLLECTED]" : isOpen ? "[HOLIDAY_EVENT_WILL_START_SOON]" : "[DOOR_MISSED]");
            dayTimer = MecUtility.DoActionWhenTrue(this, () => NetMember!.GetDate() >= nextDay, RefreshSoon, mayLast: true);
        }
    }

    /// <summary>A countdown that is over already ends inside its own start.</summary>
    void RefreshSoon() => MecUtility.DoActionAfterDelay(this, 1, () =>
    {
        if (Object.ActiveInHierarchy) ParentSessionMenu!.RefreshData();
    });

    public void NextDay() => ButtonSetDay(SelectedDayIndex + 1);
    public void PreviousDay() => ButtonSetDay(SelectedDayIndex - 1);

    public void ButtonSetDay(int day)
    {
        if (day < FirstDoor || day >= DoorShelf.Days) return;
        SelectedDayIndex = day;
        RefreshData();
    }

    public void ButtonCollectGiveawayItem()
    {
        if (CurrentEventProgressResource is not { } progress) return;
        var id = progress.ResourceId;
        var day = SelectedDayIndex;
        Menu!.Ask((ClientRoom_Anchor room) => room.Do_HolidayEventCollectDailyReward(id, day), rewards =>
        {
            var door = this.IfExists()?.DailyIcons.Doors[day];
            EventRewards.Show(rewards, source: door?.Rectangle!.GetWorldArea());
            if (door == null) return;
            SelectedDayIndex = Math.Min(day + 1, DoorShelf.Days - 1);
            ParentSessionMenu!.RefreshData();
            door.AnimateClaimedIcon();
        }, RefreshData);
    }

    // The tasks.

    void ShowTasks(HolidayEventData holiday, AnchorRoomInfo room)
    {
        var progress = CurrentEventProgressResource;
        var next = -1;
        var waiting = progress?.GetUnclaimedRewardCount(out next) ?? 0;
        var task = progress == null ? null : NetMember!.GetTaskByResourceId(progress.TaskResourceId);
        var stage = waiting > 0 ? next : task == null ? 0 : Math.Max(0, holiday.GetTaskIndex(task.TaskId));
        var data = TaskDataManager.GetTask(holiday.TaskIds![stage])!;
        var rewards = room.HolidayEventRewardRecipes?.GetValueOrDefault(holiday.RewardRecipeIds![stage]) ?? [];
        var isAllDone = progress?.HasCollectedAllRewards(holiday) == true;
        TaskCard.SetData(new DailiesTaskCellView.DisplayData(
            "[EVENT_TASKS]", isAllDone ? "[ALL_REWARDS_COLLECTED]" : waiting > 0 ? "[YOU_HAVE_REWARDS_TO_COLLECT]"
                : Chances.TellTooLate(data, task, NetMember!, holiday.EndDate) ?? "[TASKS_TO_COMPLETE]",
            data.Description(),
            $"SA_MenuIcons[{data.IconFileBase}]", DeepLinkConstants.HolidayEvent(holiday.Id))
        {
            ProgressValue = waiting > 0 || isAllDone ? data.Amount : task?.Count ?? 0, ProgressMax = data.Amount,
            ProgressKey = "[N_SLASH_N]",
            Reward = isAllDone ? null : RewardUtility.GetDisplayResourceChangeRewards(rewards).FirstOrDefault(),
        });
        TaskCardNotificationIcon.SetData(waiting);
    }

    public void ButtonViewTasks()
    {
        if (CurrentEventData != null && !InputBlocked) MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Primary, Menu_HolidayEvent, new HolidayEventMenu.InitData(CurrentEventData.Id));
    }

    // The offer.

    void ShowOffer()
    {
        OfferCardObject.SetActive(FlashOfferResource != null);
        if (FlashOfferResource is not { } offer) return;
        OfferTitle.Text = offer.LocalizeTitle(NetMember!);
        OfferIcon.QueueCyclingResourceChanges(RewardUtility.GetDisplayResourceChangeRewards(offer.GetResourceChanges(parser, false)));
        offerTimer.Kill();
        var isPurchased = offer.RemainingPurchases < 1;
        OfferViewButton.Interactable = !isPurchased;
        OfferTimer.SetActive(!isPurchased);
        OfferPurchasedText.Object.SetActive(isPurchased);
        if (!isPurchased) offerTimer = MecUtility.BeginUpdateCountdownLabel(
            OfferTimerText, offer.EndDate, NetMember!.GetDateOffset(), () => OfferTimerText.SetLocalizedText("[EXPIRED]"));
    }

    public void ButtonViewOffer()
    {
        if (FlashOfferResource is { RemainingPurchases: > 0 } offer) Menu!.Send(MenuMessages.ShowFlashOffer, offer.ResourceId);
    }
}
