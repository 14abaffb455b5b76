using Ostrevan.Client.Tests.Presentation.Input;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>What is on today, as players meet it, also while one day ends and the next begins.</summary>
public sealed class TodayTests(ServerContentFixture fixture) : IAsyncLifetime
{
    const int Day = 86400;
    /// <summary>No machine is so busy that midnight comes by itself.</summary>
    const int UntilMidnight = 3600;

    PlayedGame game = null!;
    Member member = null!;

    static HolidayEventData Holiday => DataManager<HolidayEventData>.Inst!.AllData![0];
    static MenuSystem Primary => MenuSystem.Get(MenuSystem.LayerType.Primary)!;

    public async ValueTask InitializeAsync()
    {
        game = await PlayedGame.StartAsync(fixture);
        member = game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        // A grown hero comes home an hour before the fourth day of a holiday.
        Change(
            new ChangeIntSet("DateOffset", (int)(Holiday.StartDate + 3 * Day - UntilMidnight - Utc.GetDate())),
            new ChangeNavigate(member.GetActiveHero()!.ResourceId, new ChangeIntSet("Level", 12)),
            new ChangeIntSet("HighestHeroLevel", 12));
        GoHome();
        Assert.NotNull(member.GetHolidayEventProgressById(Holiday.Id));
    }

    public ValueTask DisposeAsync() => game.DisposeAsync();

    /// <summary>On both sides.</summary>
    void Change(params ResourceChange[] changes)
    {
        var account = game.Server!.Sessions.Single(session => session.Member != null).Member!;
        foreach (var side in new[] { member, account }) side.ApplyChangeSet(ChangeSet.Of(0, [.. changes.Select(change => change.Clone())]));
        game.Server.Accounts.Save(account);
    }

    void Pass(int seconds) => Change(new ChangeIntSet("DateOffset", member.DateOffset + seconds));

    /// <summary>Through another room, which is where a new day is noticed; what the day brings is put aside.</summary>
    void GoHome()
    {
        var before = game.Client.PrimaryRoom!.RoomId;
        Primary.CurrentMenu!.SendMenuControllerEvent(VyrnMenu.MenuEvent_ShowMailMenu);
        game.Step(() =>
        {
            if (MenuSystem.Get(MenuSystem.LayerType.Overlay)?.CurrentMenu is MessageDialog { InputBlocked: false } dialog)
                dialog.OnButtonConfirm();
            if (MenuSystem.Get(MenuSystem.LayerType.Popup)?.CurrentMenu is { InputBlocked: false } popup) popup.CloseMenu();
            if (Primary.CurrentMenu is { InputBlocked: false } and not AnchorBase) Primary.CurrentMenu.OnCloseButton();
            return game.Client.PrimaryRoom is ClientRoom_Anchor room && room.RoomId != before
                && Primary.CurrentMenu is AnchorBase { InputBlocked: false } && !Primary.Transitioning;
        }, "home");
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Popup)?.CurrentMenu == null || Close(), "calm");
    }

    static bool Close()
    {
        if (MenuSystem.Get(MenuSystem.LayerType.Popup)?.CurrentMenu is { InputBlocked: false } popup) popup.CloseMenu();
        return false;
    }

    T Open<T>(string address, VyrnMenu.MenuData? data = null) where T : VyrnMenu
    {
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, address, data);
        return game.WaitForMenu<T>(MenuSystem.LayerType.Primary);
    }

    [Fact]
    public void ADoorOpensOnItsDayAndTheNextOneAtMidnight()
    {
        var menu = Open<SessionMenu>("PF_Menu_Session");
        var calendar = Assert.IsType<SessionMenuTabPanelAdventCalendar>(menu.ActivePanel);
        Assert.Equal((2, true), (calendar.CurrentDayIndex, calendar.GiveawayCollectButton.Object.ActiveSelf));
        Pass(UntilMidnight + 60);
        game.Step(() => calendar.CurrentDayIndex == 3, "midnight");
        // The first two had opened before the player came.
        Assert.Equal([DayDoor.State.Missed, DayDoor.State.Today, DayDoor.State.Next],
            calendar.DailyIcons.Doors.Where(door => door.Object.ActiveSelf).Take(3).Select(door => door.Shown));

        calendar.ButtonSetDay(3);
        calendar.ButtonCollectGiveawayItem();
        game.Step(() => Finding.FindAll<TrailEffect>().Any(flight => flight.Playing), "a flask on its way");
        game.Step(() => calendar.SelectedDayIndex == 4 && !menu.InputBlocked, "gift");
        Assert.True(member.GetHolidayEventProgressById(Holiday.Id)!.HasCollectedDailyRewardIndex(3));
        calendar.ButtonSetDay(5);
        Assert.Equal("Day 6", calendar.DailyIcons.Doors.Single(door => door.ChosenMark.Enabled).DayLabel.Text);
        Assert.StartsWith("Door 6 ", calendar.GiveawayTimerText.Text, StringComparison.Ordinal);
        calendar.ButtonSetDay(4);
        calendar.ButtonSetDay(7);
        Assert.Equal((4, false), (calendar.SelectedDayIndex, calendar.GiveawayCollectButton.Object.ActiveSelf));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void TheCalendarSaysThatItIsOver()
    {
        var menu = Open<SessionMenu>("PF_Menu_Session");
        var calendar = (SessionMenuTabPanelAdventCalendar)menu.ActivePanel!;
        Pass((int)(Holiday.EndDate - member.GetDate()));
        game.Step(() => calendar.TimeLabel.Text == "[ERROR_EVENT_HAS_FINISHED]".Localize(), "the end");
        game.Step(() => menu.TabStates[(int)SessionMenu.TabType.AdventCalender].Text == "[EXPIRED]".Localize(), "the end, on the tab");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void AHolidaysTimeRunsOutWhileSomebodyLooks()
    {
        Pass(-UntilMidnight / 2);
        var menu = Open<SessionMenu>("PF_Menu_Session");
        var (page, tab) = (((SessionMenuTabPanelAdventCalendar)menu.ActivePanel!).TimeLabel, menu.TabStates[menu.ActiveTabIndex]);
        var before = (page.Text, tab.Text);
        using var clock = new LaterClock(TimeSpan.FromSeconds(UntilMidnight * 3 / 4));
        game.Step(() => page.Text != before.Item1 && tab.Text != before.Item2, "the next hour");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhatAHolidayStillOwesAtItsEndIsNotOfferedAnyMore()
    {
        var progress = member.GetHolidayEventProgressById(Holiday.Id)!;
        Change(new ChangeNavigate(progress.TaskResourceId, new ChangeStringSet("TaskId", Holiday.TaskIds![1])));
        var menu = (HolidayEventMenu)Open<VyrnMenu>("PF_Menu_HolidayEvent", new HolidayEventMenu.InitData(Holiday.Id));
        game.Step(() => menu.Scroller.ActiveCells.Any(), "the stages");
        var first = (HolidayEventRewardEntry)menu.Scroller.ActiveCells.First();
        Assert.Equal((0, true), (first.RewardTierIndex, first.CollectNowGroup.ActiveInHierarchy));
        Pass((int)(Holiday.EndDate - member.GetDate()) + 1);
        menu.RefreshData();
        Assert.Equal("[HOLIDAY_EVENT_REST_BY_MAIL]".Localize(), menu.ClaimHelpLabel.Text);
        Assert.Equal((false, true), (first.CollectNowGroup.ActiveInHierarchy, first.MailGroup.ActiveInHierarchy));
        Assert.Empty(game.Errors);
    }

    /// <summary>As when a new day has closed it.</summary>
    [Fact]
    public void ARefusalDoesNoHarmToAHolidayThatNobodyLooksAtAnyMore()
    {
        var menu = (HolidayEventMenu)Open<VyrnMenu>("PF_Menu_HolidayEvent", new HolidayEventMenu.InitData(Holiday.Id));
        menu.CollectReward(stage: 7);
        Assert.NotEmpty(game.Client.GetSyncList());
        Primary.BeginRemoveMenu(menu, waitForTransition: false);
        for (var frame = 0; menu.Exists() && frame < 600; frame++) game.Engine.Frame(1 / 60f);
        Assert.False(menu.Exists());
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonConfirm();
        game.Step(() => game.Engine.Events.AcceptsMouse, "the hub again");
        Assert.Empty(game.Errors);
    }

    /// <summary>The platform has started the game for the sake of a spell.</summary>
    [Fact]
    public void TheDoorOfTheDayWaitsForWhomeverALinkLeadsElsewhere()
    {
        StructureController.OnDeepLinkReceived(DeepLinkConstants.InventorySpells);
        member = game.ReturnWith(new ChangeBitArrayFlagRemove("AccountFlags", (int)AccountFlag.DailyHolidayGiveawaySeen));
        var book = game.WaitForMenu<InventoryMenu>(MenuSystem.LayerType.Primary);
        Assert.False(member.IsAccountFlagSet(AccountFlag.DailyHolidayGiveawaySeen));
        book.OnCloseButton();
        game.WaitForMenu<SessionMenu>(MenuSystem.LayerType.Primary);
        Assert.Empty(game.Errors);
    }

    /// <summary>Nobody loses the gift of the new day, nor what was open when it came.</summary>
    [Theory]
    [InlineData("PF_Menu_Session")]
    [InlineData("PF_Menu_HolidayEvent")]
    [InlineData("PF_Menu_DailyLoginRewards")]
    [InlineData("PF_Menu_Mail")]
    public void ANewDayComesWhileAScreenIsOpen(string screen)
    {
        var today = member.DailyLoginRewardDayIndex;
        Open<VyrnMenu>(screen, screen == "PF_Menu_HolidayEvent" ? new HolidayEventMenu.InitData(Holiday.Id) : null);
        Pass(Day);
        var frames = 0;
        game.Step(() => frames++ > 90, "midnight");
        Primary.CurrentMenu!.OnCloseButton();
        game.Step(() => Primary.CurrentMenu is AnchorBase { InputBlocked: false } || Put(), "hub");
        if (member.DailyLoginRewardDayIndex == today) GoHome();
        Assert.Equal(today + 1, member.DailyLoginRewardDayIndex);
        Assert.Empty(game.Errors);
    }

    static bool Put()
    {
        if (MenuSystem.Get(MenuSystem.LayerType.Overlay)?.CurrentMenu is MessageDialog { InputBlocked: false } dialog)
            dialog.OnButtonConfirm();
        if (Primary.CurrentMenu is { InputBlocked: false } and not AnchorBase) Primary.CurrentMenu.OnCloseButton();
        return false;
    }

    [Fact]
    public void WhoStandsBeforeTodaysDoorAtMidnightStandsBeforeTheNext()
    {
        var calendar = (SessionMenuTabPanelAdventCalendar)Open<SessionMenu>("PF_Menu_Session").ActivePanel!;
        Pass(UntilMidnight + 60);
        game.Step(() => calendar.CurrentDayIndex == 3, "midnight");
        Assert.Equal((3, true), (calendar.SelectedDayIndex, calendar.GiveawayCollectButton.Object.ActiveSelf));
    }

    [Fact]
    public void StagesOfAHolidayPayOneByOne()
    {
        var progress = member.GetHolidayEventProgressById(Holiday.Id)!;
        Change(new ChangeNavigate(progress.TaskResourceId, new ChangeStringSet("TaskId", Holiday.TaskIds![2])));
        var menu = Open<HolidayEventMenu>("PF_Menu_HolidayEvent", new HolidayEventMenu.InitData(Holiday.Id));
        game.Step(() => menu.Scroller.ActiveCells.Count() > 2, "stages");
        var stages = menu.Scroller.ActiveCells.Cast<HolidayEventRewardEntry>().ToArray();
        Assert.Equal([HolidayEventRewardEntry.CollectStateType.CollectNow, HolidayEventRewardEntry.CollectStateType.CollectNow,
            HolidayEventRewardEntry.CollectStateType.Uncollected], stages.Take(3).Select(stage => stage.CollectState));
        var coins = member.Coin;
        menu.CollectReward(0);
        game.Step(() => !menu.InputBlocked && stages[0].CollectState == HolidayEventRewardEntry.CollectStateType.Collected, "reward");
        Assert.Equal(coins + 150, member.Coin);
        // It was taken already.
        menu.CollectReward(0);
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonConfirm();
        game.Step(() => !menu.InputBlocked, "refusal");
        Assert.Equal(coins + 150, member.Coin);
    }

    /// <summary>An upright window shows only three stages at once.</summary>
    [Fact]
    public void AHolidaysListBeginsWhereSomethingWaits()
    {
        var progress = member.GetHolidayEventProgressById(Holiday.Id)!;
        Change(
            new ChangeNavigate(progress.TaskResourceId, new ChangeStringSet("TaskId", Holiday.TaskIds![^1])),
            new ChangeNavigate(progress.ResourceId, new ChangeIntSet("CollectedFlags0", 0b111)));
        game.Engine.Screen.Resize(720, 1280);
        var menu = Open<HolidayEventMenu>("PF_Menu_HolidayEvent", new HolidayEventMenu.InitData(Holiday.Id));
        game.Step(() => menu.Scroller.GetCellAt(3) != null, "the stage that waits");
        var (list, stage) = (menu.Scroller.Rectangle!.GetWorldArea(), menu.Scroller.GetCellAt(3)!.Rectangle!.GetWorldArea());
        Assert.InRange(stage.Right, list.X, list.Right + 1);
    }

    /// <summary>Nobody has a task of it who was there before.</summary>
    [Fact]
    public void AHolidayThatBeginsWhileThePlayerIsAtHomeIsThereForTheAsking()
    {
        Change(new ChangeObjectRemove("HolidayEventProgress", member.GetHolidayEventProgressById(Holiday.Id)!.ResourceId));
        Pass(UntilMidnight + 60);
        var menu = Open<HolidayEventMenu>("PF_Menu_HolidayEvent", new HolidayEventMenu.InitData(Holiday.Id));
        Assert.Equal("[HOLIDAY_EVENT_WILL_START_SOON]".Localize(), menu.ClaimHelpLabel.Text);
        // The day before is still being opened.
        var frames = 0;
        game.Step(() => frames++ > 90, "midnight");
        menu.CloseMenu();
        var rows = game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary).TimedEventsList.Scroller;
        game.Step(() => rows.ActiveCells.Any(), "what is on");
        ((HolidayEventButton)rows.ActiveCells.First()).ButtonOnPress();
        game.Step(() => member.GetHolidayEventProgressById(Holiday.Id) != null || Put(), "the first task");
        Assert.Empty(game.Errors);
    }

    /// <summary>One plays for this very piece, and not for gear of some kind.</summary>
    [Fact]
    public void TheLastStageOfAHolidayShowsWhatItBrings()
    {
        var progress = member.GetHolidayEventProgressById(Holiday.Id)!;
        Change(new ChangeNavigate(progress.TaskResourceId, new ChangeStringSet("TaskId", Holiday.TaskIds![4])),
            new ChangeNavigate(progress.ResourceId, new ChangeIntSet("CollectedFlags0", 0b1111)));
        var calendar = (SessionMenuTabPanelAdventCalendar)Open<SessionMenu>("PF_Menu_Session").ActivePanel!;
        var candle = DataManager<ItemData>.Get(300066)!;
        Assert.True(calendar.TaskCard.RewardIcon.MainIcon!.IsSetAddress(
            AssetAddressUtility.ItemIcon(candle.FileBase, candle.Type, RarityType.Rare, out _)));
    }

    /// <summary>The last one was still promised beside the word that nothing is left.</summary>
    [Fact]
    public void AHolidayThatHasPaidForAllTasksPromisesNothingMore()
    {
        var progress = member.GetHolidayEventProgressById(Holiday.Id)!;
        Change(new ChangeNavigate(progress.TaskResourceId, new ChangeStringSet("TaskId", Holiday.TaskIds![4])),
            new ChangeNavigate(progress.ResourceId, new ChangeIntSet("CollectedFlags0", 0b11111)));
        var card = ((SessionMenuTabPanelAdventCalendar)Open<SessionMenu>("PF_Menu_Session").ActivePanel!).TaskCard;
        Assert.Equal("[ALL_REWARDS_COLLECTED]".Localize(), card.SubtitleLabel.Text);
        Assert.False(card.RewardArea.ActiveSelf);
        Assert.DoesNotContain("[DAILIES_BRINGS]".Localize(), card.Object.GetComponentsInChildren<Label>().Select(label => label.Text));
    }

    /// <summary>There are new challenges every day, but this is the last one.</summary>
    [Fact]
    public void TheCalendarSaysAsTheEventsPageThatItIsTooLateForATask()
    {
        const string Challenges = "Event_Thaw_3";
        var thaw = DataManager<HolidayEventData>.Inst!.AllData!.First(holiday => holiday.TaskIds!.Contains(Challenges));
        Pass((int)(thaw.EndDate - UntilMidnight - member.GetDate()));
        GoHome();
        var progress = member.GetHolidayEventProgressById(thaw.Id)!;
        Change(
        [
            new ChangeNavigate(progress.TaskResourceId, new ChangeStringSet("TaskId", Challenges)),
            new ChangeNavigate(progress.ResourceId, new ChangeIntSet("CollectedFlags0", 0b11)),
            .. member.DailyBattles.Select(challenge => new ChangeNavigate(
                challenge.ResourceId, new ChangeIntSet("DailyBattleState", (int)DailyBattleState.RewardCollected))),
        ]);
        var calendar = (SessionMenuTabPanelAdventCalendar)Open<SessionMenu>("PF_Menu_Session").ActivePanel!;
        var told = calendar.TaskCard.SubtitleLabel.Text;
        var page = Open<HolidayEventMenu>("PF_Menu_HolidayEvent", new HolidayEventMenu.InitData(thaw.Id));
        Assert.Equal($"{calendar.TaskCard.TitleLabel.Text} {told}", page.TaskDescriptionLabel.Text);
    }

    /// <summary>What is new lies at home already.</summary>
    [Fact]
    public void WhoLooksInAfterMidnightIsNotToldToWaitForAnotherDay()
    {
        Pass(UntilMidnight + 60);
        var menu = Open<SessionMenu>("PF_Menu_Session");
        menu.ToggleOnTab((int)SessionMenu.TabType.Overview);
        var overview = Assert.IsType<SessionMenuTabPanelOverview>(menu.ActivePanel);
        game.Step(() => overview.ResetLabel.Text != "", "what is on");
        menu.ToggleOnTab((int)SessionMenu.TabType.Dailies);
        var dailies = Assert.IsType<SessionMenuTabPanelDailies>(menu.ActivePanel);
        game.Step(() => dailies.DailyResetTimerLabel.Text != "", "the day's tasks");
        Assert.Equal(("[DAILY_RESETS_SOON]".Localize(), "[DAILY_RESETS_SOON]".Localize()),
            (overview.ResetLabel.Text, dailies.DailyResetTimerLabel.Text));
    }

    /// <summary>Chests and shop are open to whoever looks at the day's tasks.</summary>
    [Fact]
    public void WhatIsDoneMeanwhileIsNoLongerToDo()
    {
        Change(new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.QuestPassUnlocked));
        GoHome();
        var menu = Open<SessionMenu>("PF_Menu_Session");
        menu.ToggleOnTab((int)SessionMenu.TabType.Dailies);
        var activity = menu.DailiesDataList.Find(daily => daily.TitleText == "[DAILIES_QUESTPASS_DAILY]")!;
        var task = member.ActiveGoals[Member.TASK_CONTEXT_QUEST_PASS_DAILY]
            .First(task => task.GetTaskData()?.Description() == activity.SubtitleText);
        var wallet = Open<WalletMenu>(AssetAddressConstants.Menu_Wallet);
        Change(new ChangeNavigate(task.ResourceId, new ChangeIntSet("Count", (int)activity.ProgressMax - 1)));
        wallet.CloseMenu();
        game.Step(() => Primary.CurrentMenu == menu && !menu.InputBlocked, "the day's tasks again");
        var told = "[N_SLASH_N]".Localize((activity.ProgressMax - 1).Localize(), activity.ProgressMax.Localize());
        Assert.Contains(menu.Object.GetComponentsInChildren<Label>(), label => label.Text == told);
    }

    /// <summary>Offers and the merchant's vault lie over the menu, and the server may tell of a fight only when the player is back.
    /// </summary>
    [Theory]
    [InlineData(SessionMenu.TabType.AdventCalender)]
    [InlineData(SessionMenu.TabType.Overview)]
    [InlineData(SessionMenu.TabType.Dailies)]
    [InlineData(SessionMenu.TabType.Passes)]
    public void WhatIsDoneWhileSomebodyLooksCounts(SessionMenu.TabType page)
    {
        Change(new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.QuestPassUnlocked));
        GoHome();
        var menu = Open<SessionMenu>("PF_Menu_Session");
        menu.ToggleOnTab((int)page);
        var activity = menu.DailiesDataList.Find(daily => daily.TitleText == "[DAILIES_QUESTPASS_DAILY]")!;
        var daily = member.ActiveGoals[Member.TASK_CONTEXT_QUEST_PASS_DAILY]
            .First(task => task.GetTaskData()?.Description() == activity.SubtitleText);
        var task = page == SessionMenu.TabType.AdventCalender
            ? member.GetTaskByResourceId(member.GetHolidayEventProgressById(Holiday.Id)!.TaskResourceId)! : daily;
        var all = task.GetTaskData()!.Amount;
        var told = page == SessionMenu.TabType.Passes ? "Day 12 · 19 days are left"
            : "[N_SLASH_N]".Localize((all - 1).Localize(), all.Localize());
        Assert.DoesNotContain(told, Read());
        Change(new ChangeNavigate(task.ResourceId, new ChangeIntSet("Count", all - 1)),
            new ChangeIntSet("VipDay", 11), new ChangeIntSet("VipTotalDays", 30));
        game.Step(() => Read().Contains(told), told);
        Assert.Equal((int)page, menu.ActiveTabIndex);

        IEnumerable<string> Read() => menu.Object.GetComponentsInChildren<Label>().Select(label => label.Text);
    }

    /// <summary>Its own page shows them as long.</summary>
    [Fact]
    public void WhatAPassAsksForIsToDoUntilThePlayerComesHome()
    {
        Change(new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.QuestPassUnlocked));
        GoHome();
        var now = member.GetDate();
        Pass((int)(GameVariables.GetNextBattlePassReset(now) - now) + 60);
        Assert.Null(member.GetBattlePass(member.GetDate()));
        var offers = ((ClientRoom_Anchor)game.Client.PrimaryRoom!).NetRoomInfo;
        Assert.Contains(new DailyActivities(member, offers).Find(), activity => activity.TitleText == "[DAILIES_QUESTPASS_DAILY]");
        Assert.Contains(new TimedEvents(member, offers).Find(), timed => timed.Type == HolidayEventsList.TimedEventType.QuestPass);
    }

    [Fact]
    public void APassThatRisesPromisesItsNextReward()
    {
        Change(new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.QuestPassUnlocked));
        GoHome();
        var offers = ((ClientRoom_Anchor)game.Client.PrimaryRoom!).NetRoomInfo;
        foreach (var reward in new[] { ("Gem", 30), ("Coin", 600), ("ShardArmor", 120) })
        {
            Assert.Equal(reward, FindNext());
            Change(new ChangeNavigateBattlePass(
                member.GetDate(), new ChangeIntAdd("Horns", GameVariables.Inst.HornsPerBattlePassLevel)));
        }
        // The best pass gives everything twice.
        Change(new ChangeNavigateBattlePass(
            member.GetDate(), new ChangeIntSet("BattlePassType", (int)BattlePassType.PremiumPlus)));
        Assert.Equal(("Gem", 2 * 30), FindNext());

        (string, int) FindNext()
        {
            var shown = (ChangeIntAdd)new TimedEvents(member, offers).Find()
                .Single(timed => timed.Type == HolidayEventsList.TimedEventType.QuestPass).Reward!;
            return (shown.ResourceType, shown.Value);
        }
    }

    [Theory]
    [InlineData(0, 0, "By the fire", "", "[VIP_NOT_ACTIVE]")]
    [InlineData(3, 3, "By the fire", "", "[VIP_DAYS_OVER]")]
    [InlineData(2, 3, "By the fire, chair 1", "Day 3 · The last day", "[VIP_XP_TO_NEXT_RANK]")]
    [InlineData(11, 30, "By the fire, chair 1", "Day 12 · 19 days are left", "[VIP_XP_TO_NEXT_RANK]")]
    public void AmongThePassesIsTheDayOfVip(int day, int paidDays, string title, string time, string footer)
    {
        Change(new ChangeIntSet("VipDay", day), new ChangeIntSet("VipTotalDays", paidDays));
        var menu = Open<SessionMenu>("PF_Menu_Session");
        menu.ToggleOnTab((int)SessionMenu.TabType.Passes);
        var card = Assert.IsType<SessionMenuTabPanelPasses>(menu.ActivePanel).VIPPanel;
        Assert.Equal(
            (title, time, footer.Localize()), (card.Title.Text, card.TimeGroup.ActiveSelf ? card.Time.Text : "", card.Footer.Text));
    }

    [Fact]
    public void AMailIsReadAndEmptied()
    {
        // It stays when all others are opened at once.
        var choice = MailResource.Create("Choose", "", member.GetDate(),
        [
            new ChangeItemObjectAddWithChoice(
                5, 0, 0, false, true, [GearType.Helm, GearType.Boots], false, [ElementType.Fire], false, ["Royal"]),
        ]);
        choice.ResourceId = 90_300;
        Change([choice, .. Enumerable.Range(0, 300).Select(i => new ChangeObjectAdd("Mail",
            [new ChangeStringSet("Title", $"{i:000}"), new ChangeIntSet("MailType", i % 3 == 0 ? 0 : 3),
                new ChangeStringSet("ResourceChanges", "[{ChangeIntAdd,\"Gem\",1}]")]) { ResourceId = 90_000 + i })]);
        var menu = Open<MailMenu>("PF_Menu_Mail");
        Assert.Equal((0, 101), (menu.CurrentMailCategory, menu.Mails.Items.Count));
        menu.SelectMail(choice.ResourceId);
        Assert.Contains("[NEVER]".Localize(), menu.MailExpiresLabel.Text);
        menu.SelectMail(90_003);
        Assert.True(menu.ClaimMailButton.Object.ActiveSelf);
        var gems = member.Gems;
        menu.ClaimSelectedMail();
        game.Step(() => menu.CurrentMailResourceId == 0 && !menu.InputBlocked, "gift");
        Assert.Equal((gems + 1, 100), (member.Gems, menu.Mails.Items.Count));
        menu.SelectMail(90_003);
        Assert.Matches(@"\s[A-Z][a-z]+\s\d+,\s\d{4}$", menu.MailExpiresLabel.Text);
        menu.OnControllerEvent(VyrnMenu.ControllerEvent_BumperLeft, null);
        Assert.Equal((3, 201), (menu.CurrentMailCategory, menu.Mails.Items.Count));
        menu.SelectCategory(0);
        menu.ClaimAllMail();
        game.Step(() => menu.Mails.Items.Count == 1 && !menu.InputBlocked, "gifts");
        Assert.Equal((gems + 100, false), (member.Gems, menu.ClaimAllButton.IsInteractable()));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhoeverOpensALetterByKeysGoesOnToTheNextOne()
    {
        Change([.. Enumerable.Range(90_000, 3).Select(id => new ChangeObjectAdd(
            "Mail", [new ChangeStringSet("ResourceChanges", "[{ChangeIntAdd,\"Gem\",1}]")]) { ResourceId = id })]);
        var menu = Open<MailMenu>("PF_Menu_Mail");
        var player = new DevicePlayer(game, InputType.Touch);
        player.Wake();
        for (var left = 2; left > 0; left--)
        {
            player.Press(menu.ClaimMailButton.Button!);
            game.Step(() => menu.Mails.Items.Count == left && !menu.IsCovered && player.Current != null, "the other letters");
            Assert.True(player.Current!.Object.IsAtOrBelow(menu.Mails.View.Object), $"{player.Current}");
            player.Use();
            Assert.NotEqual(0, menu.CurrentMailResourceId);
        }
    }

    [Fact]
    public void ALetterThatComesWhileItsReaderIsElsewhereWaitsInTheList()
    {
        var mails = Open<MailMenu>("PF_Menu_Mail");
        Open<BattlesMenu>("PF_Menu_Battles");
        Change(MailResource.Create("News", "", member.GetDate(), [new ChangeIntAdd("Gem", 5)]));
        Assert.Empty(game.Errors);
        Primary.CurrentMenu!.CloseMenu();
        game.Step(() => Primary.CurrentMenu == mails && !mails.InputBlocked, "the letters");
        mails.SelectCategory(MailResource.MAIL_TYPE_GENERAL);
        Assert.Single(mails.Mails.Items);
    }

    [Fact]
    public void ALetterThatComesMeanwhileIsCounted()
    {
        var menu = Open<SessionMenu>("PF_Menu_Session");
        menu.ToggleOnTab((int)SessionMenu.TabType.Overview);
        game.Step(() => menu.ActivePanel is SessionMenuTabPanelOverview && !menu.InputBlocked, "overview");
        var count = ((SessionMenuTabPanelOverview)menu.ActivePanel!).Post.CountLabel;
        var before = count.Text;
        Change(MailResource.Create("News", "", member.GetDate(), [new ChangeIntAdd("Gem", 5)]));
        Assert.NotEqual(before, count.Text);
    }

    [Fact]
    public void EachDoorOfTheWeekTellsWhatLiesBehindIt()
    {
        MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_DailyLoginRewards, new DailyLoginRewardsMenu.InitData());
        var week = game.WaitForMenu<DailyLoginRewardsMenu>(MenuSystem.LayerType.Primary);
        foreach (var (day, reward) in week.WeeklyRewards.Index())
        {
            week.Doors.Doors[day].Button.Click();
            var help = game.WaitForMenu<TooltipMenu>(MenuSystem.LayerType.Popup);
            var name = LocalizationCodesUtility.GetResourceName(reward).Localize();
            Assert.Contains(help.Object.GetComponentsInChildren<Label>(), label => label.Text == name);
            help.CloseMenu();
            game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu == null, "the doors");
        }
        Assert.NotEmpty(week.WeeklyRewards);
    }
}
