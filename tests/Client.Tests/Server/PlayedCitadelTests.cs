using Ostrevan.Client.Tests.Presentation.Input;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>The citadel's pages and counters as players use them: goals, errands, chests, trades and the citadel's own growth.</summary>
public sealed class PlayedCitadelTests(ServerContentFixture fixture)
{
    const int Plenty = 100_000, FirstId = 1_000_000, LongFlight = 20;

    /// <summary>In seconds of the clock: long enough to open another page meanwhile.</summary>
    const int ShortWait = 15;

    /// <summary>An errand for one.</summary>
    static ChangeObjectAdd Nap => new("MinionMission",
    [
        new ChangeStringSet("Name", "[MISSION_NAP_NAME]"), new ChangeStringSet("Reward", "[{ChangeIntAdd,'Ore',60}]"),
        new ChangeLongSet("Date", Utc.GetDate()),
    ]);

    /// <summary>On which somebody is already.</summary>
    static ChangeObjectAdd NapUntil(long end) => new("MinionMission",
    [
        .. Nap.Then!, new ChangeIntSet("Status", (int)MinionMissionResource.StatusType.InProgress), new ChangeTimerObjectAdd(end),
    ]);

    static VyrnMenu? Current => MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu;

    static T WaitFor<T>(PlayedGame game, MenuSystem.LayerType layer = MenuSystem.LayerType.Primary) where T : VyrnMenu
    {
        game.Step(
            () => !Lessons.Follow() && MenuSystem.Get(layer)!.CurrentMenu is T { InputBlocked: false } menu && menu.IsOwnersActiveMenu(),
            typeof(T).Name);
        return (T)MenuSystem.Get(layer)!.CurrentMenu!;
    }

    static async Task<PlayedGame> StartAsync(ServerContentFixture fixture, params ResourceChange[] possessions)
    {
        var game = await PlayedGame.StartAsync(fixture);
        game.FrameTime = 1 / 20f;
        game.EnterHub();
        var account = game.Server!.Sessions.Single(session => session.Member != null).Member!;
        foreach (var (index, thing) in possessions.OfType<ChangeObjectAdd>().Index()) thing.ResourceId = FirstId + index;
        account.ApplyChangeSet(ChangeSet.Of(0,
        [
            .. new[] { "Coin", "Food", "Ore", "Gem", "Crystal_Fae" }.Select(name => new ChangeIntSet(name, Plenty)), .. possessions,
        ]), capResource: false);
        game.Server.Accounts.Save(account);
        game.RestartClient();
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary).OnButtonShowTavern();
        WaitFor<TavernMenu>(game);
        return game;
    }

    static T Open<T>(PlayedGame game, TavernMenu.TavernTabType tab) where T : TavernTabPanel
    {
        var menu = WaitFor<TavernMenu>(game);
        menu.ToggleOnTab((int)tab);
        game.Step(() => menu.ActiveTabIndex == (int)tab && !menu.InputBlocked, $"{tab}");
        return (T)menu.ActivePanel!;
    }

    [Theory]
    [InlineData(InputType.Controller)]
    [InlineData(InputType.Touch)]
    public async Task WhoeverLeavesABuildingWithoutAMouseGoesOnFromThere(InputType device)
    {
        await using var game = await StartAsync(fixture);
        var town = Open<TavernTabPanelFollowers>(game, TavernMenu.TavernTabType.Followers);
        var role = FollowerWork.Roles.First(role => game.Client.Member!.FindFollower(role) is { Level: > 0 });
        var building = town.Rounds.Find(role)!;
        var player = new DevicePlayer(game, device);
        player.Wake();
        player.Press((Button)building);
        WaitFor<BuildingMenu>(game);
        player.GoBack();
        WaitFor<TavernMenu>(game);
        game.Step(() => player.Current == building, "the building that was left");
    }

    [Theory]
    [InlineData(InputType.Controller)]
    [InlineData(InputType.Touch)]
    public async Task WhoeverGoesOnWhileTheEyeFliesBackIsNotLedAway(InputType device)
    {
        await using var game = await StartAsync(fixture);
        var town = Open<TavernTabPanelFollowers>(game, TavernMenu.TavernTabType.Followers);
        var building = town.Rounds.Find(FollowerWork.Roles.First(role => game.Client.Member!.FindFollower(role) is { Level: > 0 }))!;
        var player = new DevicePlayer(game, device);
        player.Wake();
        player.Press((Button)building);
        WaitFor<BuildingMenu>(game);
        GameManager.BaseCamera!.BlendSeconds = LongFlight;
        player.GoBack();
        var start = player.Current;
        player.Press(GamepadButton.DPadUp, Key.Up);
        var chosen = player.Current;
        Assert.Equal((false, true), (chosen == start, CitadelTown.Inst!.IsFlying));
        game.Step(() => building.IsActiveAndEnabled, "the town");
        player.Settle();
        Assert.Equal(chosen, player.Current);
    }

    /// <summary>Whoever comes back from it is still with the same follower.</summary>
    [Fact]
    public async Task ShoulderButtonsLeadToNoOtherHouseBehindATrade()
    {
        await using var game = await StartAsync(fixture, new ChangeObjectAdd("Fae", [new ChangeIntSet("Level", 1)]));
        var player = new DevicePlayer(game, InputType.Controller);
        player.Wake();
        WaitFor<TavernMenu>(game).Send(MenuMessages.ShowBuilding, "Seneschal");
        var building = WaitFor<BuildingMenu>(game);
        building.Send(MenuMessages.ShowTrade, ("Seneschal", 0));
        WaitFor<BuildingMenuTrading>(game);
        player.Settle();
        player.Press(GamepadButton.RightBumper, default);
        Assert.Equal("Seneschal", building.ActiveFollowerType);

        player.GoBack();
        WaitFor<BuildingMenu>(game);
        player.Settle();
        player.Press(GamepadButton.RightBumper, default);
        Assert.NotEqual("Seneschal", building.ActiveFollowerType);
    }

    [Fact]
    public async Task ShoulderButtonsTurnNoPageBehindTheCitadelsOwn()
    {
        await using var game = await StartAsync(fixture);
        Open<TavernTabPanelFollowers>(game, TavernMenu.TavernTabType.Followers);
        var town = WaitFor<TavernMenu>(game);
        var player = new DevicePlayer(game, InputType.Controller);
        player.Wake();
        town.Send(MenuMessages.ShowCitadelReport);
        WaitFor<CitadelReportMenu>(game, MenuSystem.LayerType.Popup);
        player.Settle();
        player.Press(GamepadButton.RightBumper, default);
        Assert.Equal((int)TavernMenu.TavernTabType.Followers, town.ActiveTabIndex);
    }

    /// <summary>Having a hero is one already.</summary>
    [Fact]
    public async Task AnAchievementPaysOnce()
    {
        await using var game = await StartAsync(fixture);
        var page = Open<TavernTabPanelGoals>(game, TavernMenu.TavernTabType.Goals);
        var member = game.Client.Member!;
        page.GoalsToggles[^1].Toggle.IsOn = true;
        var panel = page.GoalAchievementsPanel;
        var gems = member.RootResource.GetInt("Gem");
        var first = panel.GoalTasksScroller.Items[0];
        Assert.True(first.IsReadyToCollect);

        panel.Collect(first);
        game.Step(() => member.RootResource.GetInt("Gem") > gems && !page.InputBlocked, "gems");
        gems = member.RootResource.GetInt("Gem");
        panel.Collect(first);
        WaitFor<MessageDialog>(game, MenuSystem.LayerType.Overlay).OnButtonConfirm();
        Assert.Equal(gems, member.RootResource.GetInt("Gem"));
        Assert.Contains(panel.GoalTasksScroller.Items, goal => goal.TaskId == first.TaskId && goal.Collected);

        // Whatever the platform has missed it can hear again, once.
        WaitFor<TavernMenu>(game);
        var row = panel.GoalTasksScroller.View.ActiveCells.OfType<GoalRow>().Single(row => row.Item.TaskId == first.TaskId);
        var achievements = AchievementManager.Inst!;
        achievements.ResetAllAchievements();
        row.RefreshCellView();
        Assert.True(row.TellAgain.Object.ActiveInHierarchy);
        row.TellAgain.Click();
        Assert.False(row.TellAgain.Object.ActiveInHierarchy);
        Assert.True(achievements.GetAchievementByInGameID((int)first.GetTaskData()!.AchievementId)!.Achieved);
    }

    /// <summary>Offers lie over the page, and what one does there may be a goal.</summary>
    [Fact]
    public async Task AGoalThatIsReachedOverItsPageIsPaidThere()
    {
        const string Goal = "Goals_Progress_Chests_1";
        await using var game = await StartAsync(fixture);
        var page = Open<TavernTabPanelGoals>(game, TavernMenu.TavernTabType.Goals);
        var goals = page.GoalAchievementsPanel.GoalTasksScroller;
        game.Client.Member!.ApplyChangeSet(ChangeSet.Of(0, new ChangeObjectAdd("Task",
        [
            new ChangeStringSet("TaskId", Goal), new ChangeStringSet("Context", "Goals_Progress"),
            new ChangeIntSet("ProgressFlags", TaskResource.ProgressFlag_InProgress | TaskResource.ProgressFlag_Complete),
        ])));
        Assert.Contains(goals.Items, goal => goal.TaskId == Goal && goal.IsReadyToCollect);
        Assert.Empty(game.Errors);
    }

    /// <summary>Its lesson shows all groups, and any of them leads on: also the one that is open.</summary>
    [Theory]
    [InlineData(0), InlineData(1)]
    public async Task TheLessonOnGoalsIsOverWhenAGroupIsPressed(int group)
    {
        await using var game = await StartAsync(fixture, new ChangeObjectAdd("Task",
        [
            new ChangeStringSet("TaskId", "Goals_Progress_Chests_1"), new ChangeStringSet("Context", "Goals_Progress"),
            new ChangeIntSet("ProgressFlags", TaskResource.ProgressFlag_InProgress | TaskResource.ProgressFlag_Complete),
        ]));
        var page = Open<TavernTabPanelGoals>(game, TavernMenu.TavernTabType.Goals);
        page.GoalAchievementsPanel.Collect(page.GoalAchievementsPanel.GoalTasksScroller.Items.First(goal => goal.IsReadyToCollect));
        var lesson = game.WaitForMenu<TutorialMenu>(MenuSystem.LayerType.Popup);
        Assert.True(page.GoalsToggles[0].Toggle.IsOn);
        ((Toggle)lesson.InteractionButtons[group]).OnSubmit();
        game.Step(() => game.Client.Member!.HasCompletedTutorial(Tutorials.Id.Goals), "end of the lesson");
        Assert.True(page.GoalsToggles[group].Toggle.IsOn);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(300)]
    public async Task ThePagesBearAnyNumberOfThings(int count)
    {
        ResourceChange[] things =
        [
            Nap,
            new ChangeObjectAdd("ChestRegular", [new ChangeIntSet("Level", 1), new ChangeStringSet("RecipeName", "genericchest")]),
            new ChangeObjectAdd("Task",
            [
                new ChangeStringSet("TaskId", "Goals_Battle_Wins_1"), new ChangeStringSet("Context", "Goals_Battle"),
                new ChangeIntSet("ProgressFlags", TaskResource.ProgressFlag_InProgress),
            ]),
        ];
        await using var game = await StartAsync(fixture);
        var member = game.Client.Member!;
        var old = member.MinionMissions.Cast<WrappedResource>().Concat(member.Chests)
            .Concat(member.ActiveGoals.Values.SelectMany(tasks => tasks));
        member.ApplyChangeSet(ChangeSet.Of(0,
        [
            .. old.Select(thing => new ChangeObjectRemove(thing.ResourceId)).ToArray(),
            .. Enumerable.Range(0, count * things.Length).Select(index =>
            {
                var thing = (ChangeObjectAdd)things[index % things.Length].Clone();
                thing.ResourceId = FirstId + index;
                return thing;
            }),
        ]));
        var missions = Open<TavernTabPanelMinionMissions>(game, TavernMenu.TavernTabType.MinionMissions);
        Assert.Equal(count, missions.Missions.Items.Count);
        Assert.Equal(Math.Min(count, member.MaxStoredChests), missions.Chests.Slots.Items.Count(slot => slot.Chest != null));
        var goals = Open<TavernTabPanelGoals>(game, TavernMenu.TavernTabType.Goals);
        foreach (var toggle in goals.GoalsToggles)
        {
            toggle.Toggle.IsOn = true;
            game.Step(() => !goals.InputBlocked, toggle.GoalContext);
            var shown = goals.GoalAchievementsPanel.GoalTasksScroller.Items.Count;
            Assert.Equal(count > 0 && toggle.GoalContext == "Battle", shown >= Math.Max(1, count));
        }

        // At a glance each track is one line, with all its steps. Before the first kind comes the last.
        goals.ShowOverview();
        var overview = WaitFor<GoalsMenu>(game).GoalsPanel;
        overview.IncrementTab(-1);
        overview.IncrementTab(-1);
        Assert.Equal(count > 0 ? ["Goals_Battle_Wins_1: 0 of 5"] : Array.Empty<string>(), overview.GoalTasksScroller.Items.Select(
            track => $"{track.Current.TaskId}: {track.Reached} of {track.Steps.Count}"));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task EachGroupOfGoalsBeginsAtItsTop()
    {
        await using var game = await StartAsync(fixture);
        var page = Open<TavernTabPanelGoals>(game, TavernMenu.TavernTabType.Goals);
        var list = page.GoalAchievementsPanel.GoalTasksScroller.View;
        game.Step(() => list.ScrollLength > 300, "goals");
        list.Position = 300;
        page.RefreshData();
        game.Step(() => list.CellCount == page.GoalAchievementsPanel.GoalTasksScroller.Items.Count, "the same goals");
        Assert.Equal(300, list.Position);
        page.GoalsToggles[1].Toggle.IsOn = true;
        game.Step(() => list.CellCount == page.GoalAchievementsPanel.GoalTasksScroller.Items.Count, "other goals");
        Assert.Equal(0, list.Position);

        // Over the tracks the achievements have room, too.
        page.ShowOverview();
        var overview = WaitFor<GoalsMenu>(game);
        Assert.False(overview.GoalAchievementsPanel.Object.ActiveInHierarchy);
        overview.Send(MenuMessages.ShowAchievements);
        game.Step(() => !overview.GoalsPanel.Object.ActiveInHierarchy, "achievements");
        Assert.NotEmpty(overview.GoalAchievementsPanel.GoalTasksScroller.View.ActiveCells.ToArray());
        Assert.Same(overview, Current);
        Assert.Empty(game.Errors);
    }

    /// <summary>The player sees it where he looks on, and where he has chosen somebody for an errand that is gone.</summary>
    [Fact]
    public async Task ErrandsChangeWhileThePlayerLooksOn()
    {
        await using var game = await StartAsync(
            fixture, Nap, NapUntil(Utc.GetDate() + 3600),
            new ChangeObjectAdd("Minion", [new ChangeIntSet("MinionId", 500000), new ChangeIntSet("Level", 3)]));
        var page = Open<TavernTabPanelMinionMissions>(game, TavernMenu.TavernTabType.MinionMissions);
        var member = game.Client.Member!;
        var nap = member.MinionMissions.Single(mission => mission.Status == MinionMissionResource.StatusType.Idle);
        var account = game.Server!.Sessions.Single(session => session.Member != null).Member!;
        page.Act(nap);
        var crew = WaitFor<MissionDetailsMenu>(game);
        account.ApplyChangeSet(ChangeSet.Of(0, new ChangeObjectRemove(nap.ResourceId)));
        crew.OnStartMission();
        WaitFor<MessageDialog>(game, MenuSystem.LayerType.Overlay).OnButtonConfirm();
        WaitFor<TavernMenu>(game);

        Assert.Equal(0, member.GetNumMinionMissionsToCollect(member.GetDate()));
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("DateOffset", 7200)));
        var offer = "[BOUNTY_COLLECT]".Localize();
        game.Step(() => page.CollectAllButton.Object.ActiveSelf, offer);
        Assert.Equal(offer, page.CollectAllButton.Label!.Text);
    }

    /// <summary>Who comes back gets a mark at once, and what is gathered meanwhile counts on.</summary>
    [Fact]
    public async Task TheCitadelGoesOnWhileThePlayerLooksOn()
    {
        const int afternoon = 7200;
        await using var game = await StartAsync(fixture, new ChangeIntSet("Ore", 0));
        var menu = WaitFor<TavernMenu>(game);
        var member = game.Client.Member!;
        var errand = NapUntil(Utc.GetDate() + ShortWait);
        errand.ResourceId = FirstId;
        member.ApplyChangeSet(ChangeSet.Of(0, errand));
        Open<TavernTabPanelGoals>(game, TavernMenu.TavernTabType.Goals);
        var mark = menu.TabButtons[(int)TavernMenu.TavernTabType.MinionMissions]!.Notification!.Object;
        Assert.False(mark.ActiveSelf);
        game.Step(() => mark.ActiveSelf, "the mark");

        Open<TavernTabPanelFollowers>(game, TavernMenu.TavernTabType.Followers).SelectFollower("Miner");
        var miner = WaitFor<BuildingMenu>(game).Object.GetComponentInChildren<BuildingHarvester>()!;
        var before = miner.StoredAmountText.Text;
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("DateOffset", afternoon)));
        game.Step(() => miner.StoredAmountText.Text != before, "more ore");
        Assert.Empty(game.Errors);
    }

    /// <summary>The server tells of it only after it has answered to the deed.</summary>
    [Fact]
    public async Task WhatIsFinishedInTheCitadelIsMarkedThereAtOnce()
    {
        await using var game = await StartAsync(fixture);
        var menu = WaitFor<TavernMenu>(game);
        var member = game.Client.Member!;
        var (bounties, goals) = (menu.BountiesNotification, menu.TabButtons[(int)TavernMenu.TavernTabType.Goals]!.Notification!);
        var before = goals.NotificationLabel.Text;
        Assert.False(bounties.Object.ActiveSelf);
        game.Server!.ChangeOther(member.MemberId,
            Done(Member.TASK_CONTEXT_DAILY_BOUNTIES, "DailyBounty_Bronze_Anybodyin", 0),
            Done("Goals_Collection", "Goals_Collection_Salvage_1", 1));
        game.Step(() => member.GetNumBountiesReadyToCollect() == 1, "the bounty's end");
        Assert.True(bounties.Object.ActiveSelf);
        Assert.NotEqual(before, goals.NotificationLabel.Text);
        Assert.Empty(game.Errors);

        static ChangeObjectAdd Done(string context, string task, int id) => new("Task",
        [
            new ChangeStringSet("TaskId", task), new ChangeStringSet("Context", context),
            new ChangeIntSet("ProgressFlags", TaskResource.ProgressFlag_InProgress | TaskResource.ProgressFlag_Complete),
        ]) { ResourceId = FirstId + id };
    }

    [Fact]
    public async Task WhoeverReadsAnotherPageSeesThatAHouseIsFull()
    {
        await using var game = await StartAsync(fixture, new ChangeIntSet("Ore", 0));
        var member = game.Client.Member!;
        var begin = Utc.GetDate() + ShortWait - member.FindFollower("Miner")!.TotalCollectionTime;
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate("Miner", new ChangeLongSet("CollectDate", begin))));
        Open<TavernTabPanelGoals>(game, TavernMenu.TavernTabType.Goals);
        var mark = WaitFor<TavernMenu>(game).TabButtons[(int)TavernMenu.TavernTabType.Followers]!.CollectionNotificationGroup!;
        Assert.False(mark.ActiveSelf);
        game.Step(() => mark.ActiveSelf, "the mark");

        // Nobody has to come for what they could not carry.
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("Ore", Plenty)));
        Open<TavernTabPanelMinionMissions>(game, TavernMenu.TavernTabType.MinionMissions);
        Assert.False(mark.ActiveSelf);
        Assert.Empty(game.Errors);
    }

    /// <summary>Also of what is not whole yet.</summary>
    [Fact]
    public async Task AHouseGivesAsMuchAsItSays()
    {
        await using var game = await StartAsync(fixture, new ChangeIntSet("Ore", 0),
            new ChangeNavigate("Miner", new ChangeLongSet("CollectDate", Utc.GetDate() - TimeUtility.HOURS_TO_SECONDS - 30)));
        WaitFor<TavernMenu>(game).Send(MenuMessages.ShowBuilding, "Miner");
        var building = WaitFor<BuildingMenu>(game);
        game.Step(() => building is { InputBlocked: false, ActivePanel: BuildingHarvester }, "miner");
        var miner = (BuildingHarvester)building.ActivePanel!;
        var told = miner.StoredAmountText.Text;
        miner.ButtonAction.Button!.Click();
        var member = game.Client.Member!;
        game.Step(() => member.RootResource.GetInt("Ore") > 0, "ore");
        Assert.Equal("[HARVESTING_MINER_CURRENT_CAPACITY]".Localize(member.RootResource.GetInt("Ore")), told);
        Assert.Empty(game.Errors);
    }

    /// <summary>With the reason why it waits.</summary>
    [Fact]
    public async Task WhatFindsNoRoomStaysInSight()
    {
        var most = GameVariables.Inst.BaseOreCap;
        await using var game = await StartAsync(fixture, new ChangeIntSet("Ore", most - 1),
            new ChangeNavigate("Miner", new ChangeLongSet("CollectDate", Utc.GetDate() - 2 * TimeUtility.HOURS_TO_SECONDS)));
        WaitFor<TavernMenu>(game).Send(MenuMessages.ShowBuilding, "Miner");
        var building = WaitFor<BuildingMenu>(game);
        game.Step(() => building is { InputBlocked: false, ActivePanel: BuildingHarvester }, "miner");
        var miner = (BuildingHarvester)building.ActivePanel!;
        miner.ButtonAction.Button!.Click();
        game.Step(() => game.Client.Member!.Ore == most && !building.InputBlocked, "as much ore as fits");
        Assert.Equal((true, true, false), (miner.StoredAmountText.Object.ActiveSelf, miner.ResourceAtCapacityErrorText.Object.ActiveSelf,
            miner.ButtonAction.Object.ActiveSelf));
        Assert.Empty(game.Errors);
    }

    /// <summary>An hour's rest would follow.</summary>
    [Fact]
    public async Task WhoHasGatheredNothingYetOffersNothing()
    {
        await using var game = await StartAsync(fixture, new ChangeIntSet("Ore", 0));
        var member = game.Client.Member!;
        // The first second brings an ore, and a busy machine takes some to get there.
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate("Miner", new ChangeLongSet("CollectDate", Utc.GetDate() + 60))));
        WaitFor<TavernMenu>(game).Send(MenuMessages.ShowBuilding, "Miner");
        var building = WaitFor<BuildingMenu>(game);
        game.Step(() => building is { InputBlocked: false, ActivePanel: BuildingHarvester }, "miner");
        var collect = building.ActivePanel!.ButtonAction.Object;
        Assert.False(collect.ActiveSelf);
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("DateOffset", 1800)));
        game.Step(() => collect.ActiveSelf, "the first ore");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task AMinionGoesOnAnErrandAndIsCalledBack()
    {
        await using var game = await StartAsync(fixture,
            new ChangeIntSet("Coin", 100), new ChangeIntSet("Ore", 0), Nap,
            new ChangeObjectAdd("Minion",
            [
                new ChangeIntSet("MinionId", 500000), new ChangeIntSet("Level", 3),
                new ChangeIntSet("Flags", Utility.CollectableUtility.FlagTypes.New),
            ]));
        var page = Open<TavernTabPanelMinionMissions>(game, TavernMenu.TavernTabType.MinionMissions);
        var member = game.Client.Member!;
        var mission = member.MinionMissions.Single();
        page.Act(mission);
        var crew = WaitFor<MissionDetailsMenu>(game);
        game.Step(() => crew.VaultList.GetSortedCollectable(0) != null, "minions");
        Assert.Equal(crew.VaultList.GetSortedCollectable(0)!.ResourceId, crew.SelectedMinions.Single()!.Id);
        crew.OnStartMission();
        WaitFor<TavernMenu>(game);
        Assert.Equal(MinionMissionResource.StatusType.InProgress, mission.Status);
        game.Step(() => member.GetNumNewMinions(uniqueOnly: false) == 0, "minions that have been seen");
        game.Step(() => !page.Chests.NewMinions.Object.ActiveSelf, "a page that knows it");

        game.WaitUntilSeen();
        page.Act(mission);
        game.Step(() => member.MinionMissions.Count == 0 && !page.InputBlocked, "way back");
        Assert.Equal((100 - 60, 60), (member.Coin, member.RootResource.GetInt("Ore")));
        Assert.Equal("40", game.WaitForMenu<SystemBarMenuFull>(MenuSystem.LayerType.Utility).CoinText!.Text);

        // The vault opens from here, too, and leads back.
        page.Menu!.Send(MenuMessages.ShowMinionVault, true);
        WaitFor<MinionVaultMenu>(game).SendBackButtonEvent();
        WaitFor<TavernMenu>(game);
        page.Menu.Send(MenuMessages.ShowMinionVault, true);
        WaitFor<MinionVaultMenu>(game).ButtonCloseMenuWithInventoryMenu();
        WaitFor<TavernMenu>(game);
        Assert.Empty(game.Errors);
    }

    /// <summary>The page behind has a button that calls them back for coins.</summary>
    [Fact]
    public async Task ADoubleClickThatSendsACrewDoesNotCallItBack()
    {
        await using var game = await StartAsync(fixture, Nap, new ChangeObjectAdd("Minion", [new ChangeIntSet("MinionId", 500000)]));
        var page = Open<TavernTabPanelMinionMissions>(game, TavernMenu.TavernTabType.MinionMissions);
        var mission = game.Client.Member!.MinionMissions.Single();
        page.Act(mission);
        WaitFor<MissionDetailsMenu>(game).OnStartMission();
        WaitFor<TavernMenu>(game);
        page.Act(mission);
        WaitFor<TavernMenu>(game);
        Assert.Equal([mission], game.Client.Member.MinionMissions);
        Assert.Equal(MinionMissionResource.StatusType.InProgress, mission.Status);
    }

    /// <summary>When its row has gone, the next one lies under the pointer.</summary>
    [Fact]
    public async Task ADoubleClickThatWelcomesOneCrewPaysForNoOther()
    {
        var end = Utc.GetDate() + 3600;
        await using var game = await StartAsync(fixture, NapUntil(end), NapUntil(end));
        var page = Open<TavernTabPanelMinionMissions>(game, TavernMenu.TavernTabType.MinionMissions);
        var missions = game.Client.Member!.MinionMissions;
        game.WaitUntilSeen();
        page.Act(missions[0]);
        game.Step(() => missions.Count == 1 && !page.InputBlocked, "the first crew");
        page.Act(missions[0]);
        WaitFor<TavernMenu>(game);
        Assert.Single(missions);

        game.WaitUntilSeen();
        page.Act(missions[0]);
        game.Step(() => missions.Count == 0, "the second crew");
    }

    /// <summary>A row may come to where the button was.</summary>
    [Fact]
    public async Task ADoubleClickThatWelcomesAllCrewsOpensNoErrand()
    {
        await using var game = await StartAsync(fixture, NapUntil(0), Nap);
        var page = Open<TavernTabPanelMinionMissions>(game, TavernMenu.TavernTabType.MinionMissions);
        var missions = game.Client.Member!.MinionMissions;
        page.CollectAllButton.Button!.Click();
        game.Step(() => missions.Count == 1 && !page.InputBlocked, "the crew");
        page.Act(missions[0]);
        game.WaitUntilSeen();
        Assert.IsType<TavernMenu>(Current);

        page.Act(missions[0]);
        WaitFor<MissionDetailsMenu>(game);
        Assert.Empty(game.Errors);
    }

    /// <summary>Tickets and runes fly to the purse, and the next order takes the place of what was collected.</summary>
    [Theory]
    [InlineData("Locksmith")]
    [InlineData("Runesmith")]
    public async Task ADoubleClickThatCollectsOrdersNothingNew(string role)
    {
        await using var game = await StartAsync(fixture, new ChangeObjectAdd(role,
        [
            new ChangeIntSet("Level", 1), new ChangeIntSet("CurrentRarity", 0),
            new ChangeTimerObjectAdd(Utc.GetDate() - 1) { ResourceId = FirstId + 1 },
        ]));
        WaitFor<TavernMenu>(game).Send(MenuMessages.ShowBuilding, role);
        var building = WaitFor<BuildingMenu>(game);
        game.Step(() => building is { InputBlocked: false, ActivePanel: BuildingCrafter }, role);
        var panel = (BuildingCrafter)building.ActivePanel!;
        Assert.Equal(BuildingTimerPanel.ModeType.Collect, panel.CurrentMode);
        panel.ButtonAction.Button!.Click();
        game.Step(() => panel.CurrentMode == BuildingTimerPanel.ModeType.Idle && !building.InputBlocked, "goods");
        panel.ButtonAction.Button.Click();
        game.Step(() => !building.InputBlocked, "rest");
        Assert.Equal(BuildingTimerPanel.ModeType.Idle, panel.CurrentMode);

        game.WaitUntilSeen();
        panel.ButtonAction.Button.Click();
        game.Step(() => panel.CurrentMode == BuildingTimerPanel.ModeType.Busy, "the next order");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task ThePlaceForChestsByTheFireLeadsThere()
    {
        await using var game = await StartAsync(fixture);
        var page = Open<TavernTabPanelMinionMissions>(game, TavernMenu.TavernTabType.MinionMissions);
        page.Chests.Slots.View.Position = page.Chests.Slots.View.ScrollLength;
        Label? place = null;
        game.Step(() => (place = page.Chests.Slots.Object.GetComponentsInChildren<Label>()
            .Find(label => label.Text == "[CHEST_SLOT_VIP]".Localize())) != null, "the place");
        place!.Object.GetComponentInParent<Button>()!.Click();
        WaitFor<VIPMenu>(game);
        Assert.Empty(game.Errors);
    }

    /// <summary>Nobody grows who has an order, or something to hand over.</summary>
    [Theory]
    [InlineData(3_600, "[FOLLOWER_BUSY_HEADER]")]
    [InlineData(-1, "[FOLLOWER_COLLECT_FIRST]")]
    public async Task WhoeverCannotGrowAFollowerReadsWhy(int secondsLeft, string reason)
    {
        await using var game = await StartAsync(fixture, new ChangeObjectAdd("Locksmith",
        [
            new ChangeIntSet("Level", 1), new ChangeIntSet("CurrentRarity", 0),
            new ChangeObjectAdd("Timer", [new ChangeLongSet("EndDate", Utc.GetDate() + secondsLeft)]) { ResourceId = FirstId + 1 },
        ]));
        WaitFor<TavernMenu>(game).Send(MenuMessages.ShowBuilding, "Locksmith");
        var building = WaitFor<BuildingMenu>(game);
        game.Step(() => building is { InputBlocked: false, ActivePanel: BuildingCrafter }, "the panel");
        Assert.Equal((false, reason.Localize()), (building.ButtonUpgrade.IsInteractable(), building.ButtonUpgrade.Label!.Text));
        Assert.Empty(game.Errors);
    }

    /// <summary>What comes of it flies to the purse, and the button stays where it was.</summary>
    [Theory]
    [InlineData("Hunter")]
    [InlineData("Seneschal")]
    public async Task ADoubleClickPaysForOneOrder(string role)
    {
        await using var game = await StartAsync(
            fixture, new ChangeNavigate("Seneschal", new ChangeIntSet("Level", 5)),
            new ChangeObjectAdd("Hunter", [new ChangeIntSet("Level", 1), new ChangeIntSet("CurrentRarity", 0)]));
        var member = game.Client.Member!;
        WaitFor<TavernMenu>(game).Send(role == "Hunter" ? MenuMessages.ShowCraftingChoice : MenuMessages.ShowTrade, (role, 0));
        var order = WaitFor<BuildingRecipeMenu>(game);
        var price = -order.ResourceCost.OfType<ChangeIntRemove>().Single(cost => cost.ResourceType == "Ore").Value;
        order.DoCraftButton.Button!.Click();
        game.Step(() => member.RootResource.GetInt("Ore") < Plenty && !order.InputBlocked, "goods");
        order.DoCraftButton.Button.Click();
        game.Step(() => !order.InputBlocked, "rest");
        Assert.Equal(Plenty - price, member.RootResource.GetInt("Ore"));

        game.WaitUntilSeen();
        order.DoCraftButton.Button.Click();
        game.Step(() => member.RootResource.GetInt("Ore") == Plenty - 2 * price, "one more");
        Assert.Empty(game.Errors);
    }

    /// <summary>And so is everybody in the list beside it, whoever is the hero.</summary>
    [Fact]
    public async Task WhoIsPickedForAnErrandIsAsGoodAsOnTheWay()
    {
        var minion = new ChangeObjectAdd("Minion", [new ChangeIntSet("MinionId", 500000), new ChangeIntSet("Level", 40)]);
        await using var game = await StartAsync(fixture, Nap, minion, new ChangeObjectAdd("Minion", [.. minion.Then!]));
        var page = Open<TavernTabPanelMinionMissions>(game, TavernMenu.TavernTabType.MinionMissions);
        page.Act(game.Client.Member!.MinionMissions.Single());
        var crew = WaitFor<MissionDetailsMenu>(game);
        game.Step(() => crew.VaultList.GetSortedCollectable(1) != null, "minions");
        Assert.All(crew.VaultList.Collectables, minion => Assert.Equal(40, minion.Level));
        // It would speak of duels.
        Assert.All(crew.VaultList.Collectables, minion => Assert.Equal(0, minion.DisplayFlags & CollectableUtility.FlagTypes.Improvement));
        var offered = crew.SelectedMinions.Single()!;
        crew.OnMinionSelected(crew.VaultList.Collectables.Single(other => other.ResourceId != offered.Id));
        Assert.NotEqual(offered.Id, crew.SelectedMinions.Single()!.Id);
        Assert.Equal(offered.Speed, crew.SelectedMinions.Single()!.Speed);
        Assert.Empty(game.Errors);
    }

    /// <summary>Keys and gamepad begin on a place that the game has chosen and filled.</summary>
    [Theory]
    [InlineData(InputType.Controller)]
    [InlineData(InputType.Touch)]
    public async Task WhoeverPressesAtOnceSendsNobodyHome(InputType device)
    {
        await using var game = await StartAsync(fixture, Nap, new ChangeObjectAdd("Minion", [new ChangeIntSet("MinionId", 500000)]));
        var page = Open<TavernTabPanelMinionMissions>(game, TavernMenu.TavernTabType.MinionMissions);
        page.Act(game.Client.Member!.MinionMissions.Single());
        var crew = WaitFor<MissionDetailsMenu>(game);
        var place = crew.MinionSlots[0];
        var player = new DevicePlayer(game, device);
        player.Wake();
        Assert.Equal(place.Toggle, player.Current);
        Assert.False(place.WayOut!.ActiveSelf);
        player.Use();
        Assert.NotNull(crew.SelectedMinions.Single());
        Assert.True(place.WayOut.ActiveSelf);

        game.WaitUntilSeen();
        player.Use();
        Assert.Null(crew.SelectedMinions.Single());
        Assert.False(place.WayOut.ActiveSelf);
        Assert.False(crew.StartButton.Interactable);
        Assert.Empty(game.Errors);
    }

    /// <summary>After a choice from the list the game goes on to the next place, and a press there is meant to fill it.</summary>
    [Fact]
    public async Task OnlyAnotherPressOnAPlaceOfACrewEmptiesIt()
    {
        var minion = new ChangeObjectAdd("Minion", [new ChangeIntSet("MinionId", 500000)]);
        await using var game = await StartAsync(
            fixture, new ChangeObjectAdd("MinionMission", [.. Nap.Then!, new ChangeIntSet("Rarity", (int)RarityType.Uncommon)]),
            minion, new ChangeObjectAdd("Minion", [.. minion.Then!]));
        var page = Open<TavernTabPanelMinionMissions>(game, TavernMenu.TavernTabType.MinionMissions);
        page.Act(game.Client.Member!.MinionMissions.Single());
        var crew = WaitFor<MissionDetailsMenu>(game);
        game.Step(() => crew.VaultList.GetSortedCollectable(1) != null, "minions");
        foreach (var chosen in crew.VaultList.Collectables.OrderBy(other => other.ResourceId == crew.SelectedMinions[0]!.Id).ToArray())
            crew.OnMinionSelected(chosen);
        var place = crew.MinionSlots[1];
        Assert.True(place.Toggle!.IsOn);

        // Also with a double click.
        for (var clicks = 0; clicks < 2; clicks++) place.Toggle.OnSubmit();
        Assert.DoesNotContain(null, crew.SelectedMinions);
        game.WaitUntilSeen();
        place.Toggle.OnSubmit();
        Assert.Equal([false, true], crew.SelectedMinions.Select(minion => minion == null));
        Assert.True(crew.StartButton.Interactable);
        Assert.Empty(game.Errors);
    }

    /// <summary>Whatever the player tells the list's filter to show.</summary>
    [Fact]
    public async Task OnlyWhoCanGoIsPickedForAnErrand()
    {
        const ElementType wanted = ElementType.Light;
        await using var game = await StartAsync(
            fixture, new ChangeObjectAdd("MinionMission", [.. Nap.Then!, new ChangeIntArrayCreate("RequiredElements", [(int)wanted])]),
            new ChangeObjectAdd("Minion", [new ChangeIntSet("MinionId", 500000), new ChangeIntSet("Level", 3)]),
            new ChangeObjectAdd("Minion",
                [new ChangeIntSet("MinionId", 500000), new ChangeIntSet("Level", 5), new ChangeTimerObjectAdd(Utc.GetDate() + 3600)]));
        var page = Open<TavernTabPanelMinionMissions>(game, TavernMenu.TavernTabType.MinionMissions);
        var member = game.Client.Member!;
        page.Act(member.MinionMissions.Single());
        var crew = WaitFor<MissionDetailsMenu>(game);
        game.Step(() => crew.VaultList.GetSortedCollectable(0) != null, "minions");
        var chosen = crew.SelectedMinions.Single();

        crew.VaultList.FilterOptionsToggle!.OnSubmit();
        var filter = WaitFor<VaultFilterMenu>(game);
        foreach (var toggle in filter.ElementToggles) toggle?.OnSubmit();
        Assert.Equal((1, wanted), (crew.VaultList.VaultFilter!.ElementsActive(out var element), element));
        filter.CloseMenu();
        WaitFor<MissionDetailsMenu>(game);

        crew.OnMinionSelected(member.Minions.Single(minion => minion.IsResting).GetProgress());
        WaitFor<MessageDialog>(game, MenuSystem.LayerType.Overlay).OnButtonConfirm();
        Assert.Same(chosen, crew.SelectedMinions.Single());
        Assert.Empty(game.Errors);
    }

    /// <summary>No filter would help, nor a battle whoever only has to wait.</summary>
    [Theory]
    [InlineData(ElementType.Fire, false, "[NO_MINION_OF_ELEMENT]")]
    [InlineData(ElementType.Light, true, "[ALL_MINIONS_BUSY]")]
    public async Task WhoHasNobodyForAnErrandReadsWhy(ElementType element, bool isAsleep, string told)
    {
        await using var game = await StartAsync(
            fixture, new ChangeObjectAdd("MinionMission", [.. Nap.Then!, new ChangeIntArrayCreate("RequiredElements", [(int)element])]),
            new ChangeObjectAdd("Minion",
            [
                new ChangeIntSet("MinionId", 500000), new ChangeIntSet("Level", 3),
                new ChangeTimerObjectAdd(isAsleep ? Utc.GetDate() + TimeUtility.HOURS_TO_SECONDS : 0),
            ]));
        var page = Open<TavernTabPanelMinionMissions>(game, TavernMenu.TavernTabType.MinionMissions);
        page.Act(game.Client.Member!.MinionMissions.Single());
        var list = WaitFor<MissionDetailsMenu>(game).VaultList;
        game.Step(() => list.NoCollectables!.ActiveInHierarchy, "empty list");
        Assert.Equal(told.Localize(), list.NoCollectablesText!.Text);
        Assert.Empty(game.Errors);
    }

    /// <summary>And the player's own choice stays.</summary>
    [Fact]
    public async Task WhoWakesMeanwhileCanGoOnTheErrand()
    {
        const int rest = 3600;
        using var clock = new LaterClock(TimeSpan.Zero);
        await using var game = await StartAsync(fixture, Nap,
            new ChangeObjectAdd("Minion", [new ChangeIntSet("MinionId", 500000), new ChangeIntSet("Level", 3)]),
            new ChangeObjectAdd("Minion",
                [new ChangeIntSet("MinionId", 500000), new ChangeIntSet("Level", 5), new ChangeTimerObjectAdd(Utc.GetDate() + rest)]));
        var page = Open<TavernTabPanelMinionMissions>(game, TavernMenu.TavernTabType.MinionMissions);
        var sleeper = game.Client.Member!.Minions.Single(minion => minion.IsResting);
        page.Act(game.Client.Member.MinionMissions.Single());
        var crew = WaitFor<MissionDetailsMenu>(game);
        game.Step(() => crew.VaultList.GetSortedCollectable(0) != null && !crew.VaultList.SettingData, "minions");
        var chosen = crew.SelectedMinions.Single();
        Assert.Single(crew.VaultList.SortedDataIndex);

        clock.Lead = TimeSpan.FromSeconds(rest);
        game.FrameTime = rest / 60;
        game.Step(() => crew.VaultList.SortedDataIndex.Count == 2, "the sleeper");
        Assert.Same(chosen, crew.SelectedMinions.Single());
        crew.OnMinionSelected(crew.VaultList.Collectables.Single(minion => minion.ResourceId == sleeper.ResourceId));
        Assert.Equal(sleeper.ResourceId, crew.SelectedMinions.Single()!.Id);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoIsTakenApartDoesNotGoOnTheErrand()
    {
        await using var game = await StartAsync(fixture, Nap, new ChangeObjectAdd("Minion",
            [new ChangeIntSet("MinionId", 500000), new ChangeIntSet("Level", 3)]));
        var page = Open<TavernTabPanelMinionMissions>(game, TavernMenu.TavernTabType.MinionMissions);
        page.Act(game.Client.Member!.MinionMissions.Single());
        var crew = WaitFor<MissionDetailsMenu>(game);
        game.Step(() => crew.VaultList.GetSortedCollectable(0) != null, "minions");
        var chosen = crew.SelectedMinions.Single()!.Id;
        crew.VaultList.ParentMenu.Broadcast(MenuMessages.StartSalvage, chosen);
        WaitFor<SalvageMenu>(game).Confirm();
        game.Step(() => game.Client.Member.GetMinion(chosen) == null && crew is { InputBlocked: false }
            && !crew.VaultList.IsMassSelectionActive, "dust");
        Assert.Null(crew.SelectedMinions.Single());
        Assert.False(crew.StartButton.Interactable);
        Assert.Empty(game.Errors);
    }

    /// <summary>The list stays beside the menu that says what they leave behind.</summary>
    [Fact]
    public async Task WhoIsNotNeededIsPickedFromTheList()
    {
        const long minion = FirstId;
        await using var game = await StartAsync(fixture, new ChangeObjectAdd("Minion",
            [new ChangeIntSet("MinionId", 500000), new ChangeIntSet("Level", 3)]));
        var vault = Open<TavernTabPanelMinionVault>(game, TavernMenu.TavernTabType.MinionVault).MinionVault;
        vault.FilterOptionsToggle!.OnSubmit();
        var filter = WaitFor<VaultFilterMenu>(game);
        Assert.True(vault.CollectableScroller.Object.ActiveInHierarchy);
        filter.CloseMenu();
        WaitFor<TavernMenu>(game);

        vault.MassSalvageModeToggle!.OnSubmit();
        var salvage = WaitFor<SalvageMenu>(game);
        var cell = vault.CollectableScroller.ActiveCells.ToArray().SelectMany(row => ((VaultRowCellView)row).Cells)
            .Single(cell => cell.CollectableResourceId == minion);
        game.Step(() => game.Engine.Events.Raycaster.Raycast(cell.Rectangle!.GetWorldArea().Center).Object
            ?.GetComponentInParent<VaultCollectableCellView>() == cell, "a minion within reach");
        cell.CollectableButton.Button!.Clicked!();
        salvage.Confirm();
        game.Step(() => game.Client.Member!.GetMinion(minion) == null, "dust");
        WaitFor<TavernMenu>(game);
        Assert.Empty(game.Errors);
    }

    /// <summary>Also when the player leaves the citadel from their page.</summary>
    [Fact]
    public async Task MinionsAreNewOnlyUntilTheirPageHasBeenSeen()
    {
        await using var game = await StartAsync(fixture, new ChangeObjectAdd("Minion",
        [
            new ChangeIntSet("MinionId", 500000), new ChangeIntSet("Level", 3),
            new ChangeIntSet("Flags", Utility.CollectableUtility.FlagTypes.New),
        ]));
        var vault = Open<TavernTabPanelMinionVault>(game, TavernMenu.TavernTabType.MinionVault).MinionVault;
        game.Step(() => vault.CollectableScroller.ActiveCells.Count > 0, "the new one");
        WaitFor<TavernMenu>(game).SendBackButtonEvent();
        WaitFor<AnchorBase>(game);
        game.Step(() => game.Client.Member!.GetNumNewMinions(uniqueOnly: false) == 0, "minions that have been seen");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoWasImprovedIsStillLookedAt()
    {
        await using var game = await StartAsync(fixture,
            [.. Enumerable.Range(0, 2).Select(kind => new ChangeObjectAdd("Minion",
                [new ChangeIntSet("MinionId", 500000 + kind), new ChangeIntSet("Level", 1)]))]);
        var vault = Open<TavernTabPanelMinionVault>(game, TavernMenu.TavernTabType.MinionVault).MinionVault;
        var panel = vault.SelectedMinionPanel;
        game.Step(() => panel.CollectableProgress != null, "the first minion");
        var other = game.Client.Member!.Minions.Single(minion => minion.ResourceId != panel.CollectableProgress!.ResourceId).ResourceId;
        VaultCollectableCellView? cell = null;
        game.Step(() => (cell = vault.CollectableScroller.ActiveCells.ToArray().SelectMany(row => ((VaultRowCellView)row).Cells)
            .SingleOrDefault(cell => cell.CollectableResourceId == other)) != null, "the other minion");
        cell!.CollectableButton.Button!.Clicked!();

        vault.ParentMenu.Send(vault.Kind.Messages.ShowUpgrade, new CollectableUpgradeData(other, 2, 0, null));
        WaitFor<AnchorMinionUpgradeMenu>(game).SendBackButtonEvent();
        WaitFor<TavernMenu>(game);
        Assert.Equal(other, panel.CollectableProgress!.ResourceId);
        Assert.Empty(game.Errors);
    }

    /// <summary>Whatever can be taken is marked, and of all that can be built only what comes next.</summary>
    [Fact]
    public async Task TheTownTellsWhatWaits()
    {
        await using var game = await StartAsync(fixture,
        [
            NapUntil(0),
            .. new[] { "Armorer", "Guard", "Mage" }.Select(role =>
                new ChangeObjectAdd(role, [new ChangeIntSet("Level", 2), new ChangeIntSet("CurrentRarity", 0)])),
        ]);
        var menu = WaitFor<TavernMenu>(game);
        Assert.All([TavernMenu.TavernTabType.MinionMissions, TavernMenu.TavernTabType.Goals],
            tab => Assert.True(menu.TabButtons[(int)tab]!.Notification!.Object.ActiveSelf, $"{tab}"));
        game.Step(() => CitadelTown.Inst != null, "town");
        var member = game.Client.Member!;
        var ready = FollowerWork.Roles.Where(role => FollowerWork.Describe(member, role).CanGrow)
            .OrderBy(role => member.FindFollower(role)!.Level).ToArray();
        Assert.InRange(ready.Length, 4, 16);
        Assert.Equal(ready.Take(3).Order(), CitadelTown.Inst!.Roles.Where(role => CitadelTown.Inst[role].CanGrow).Order());
        game.Step(() => !menu.InputBlocked, "free hands");
        ((TavernTabPanelFollowers)menu.ActivePanel!).OnCollectAllEvent();
        game.Step(() => !menu.TabButtons[(int)TavernMenu.TavernTabType.MinionMissions]!.Notification!.Object.ActiveSelf, "no mark");
    }

    /// <summary>The page that was open last opens first.</summary>
    [Fact]
    public async Task TheTownStandsBehindEveryPage()
    {
        await using var game = await StartAsync(fixture);
        Open<TavernTabPanelGoals>(game, TavernMenu.TavernTabType.Goals);
        Current!.SendBackButtonEvent();
        var hub = game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        game.Step(() => CitadelTown.Inst == null, "other place");
        hub.OnButtonShowTavern();
        Assert.IsType<TavernTabPanelGoals>(WaitFor<TavernMenu>(game).ActivePanel);
        game.Step(() => CitadelTown.Inst?["Farmer"].Stage > 0, "farm");
    }

    /// <summary>Nobody has to come back for it, or wonder why it stays there.</summary>
    [Fact]
    public async Task TheFirstOfAHarvestIsToldWhenItIsThere()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        await using var game = await StartAsync(
            fixture, new ChangeObjectAdd("Merchant", [new ChangeIntSet("Level", 1), new ChangeIntSet("CurrentRarity", 0)]));
        var town = (TavernTabPanelFollowers)WaitFor<TavernMenu>(game).ActivePanel!;
        // However long the way here has taken, he begins only now.
        game.Server!.ChangeOther(game.Client.Member!.MemberId,
            new ChangeNavigate("Merchant", new ChangeLongSet("CollectDate", Utc.GetDate() + TimeUtility.HOURS_TO_SECONDS)));
        game.Step(() => game.Client.Member.FindFollower("Merchant")!.ElapsedCollectionTime < 0, "his beginning");
        town.RefreshData();
        var collect = town.CollectAllResourcesButton;
        var coin = LocalizationCodesUtility.GetResourceName("Coin", plural: true).Localize();
        Assert.DoesNotContain(coin, collect.Label!.Text);
        // The computer may have slept, and the game with it.
        clock.Lead = TimeSpan.FromHours(2);
        var awake = game.Engine.Clock.RealTime;
        game.Step(() => collect.Label.Text.Contains(coin, StringComparison.Ordinal), "first coins");
        Assert.InRange(game.Engine.Clock.RealTime - awake, 0, 5);
        game.Server.ChangeOther(game.Client.Member.MemberId, new ChangeIntSet("Coin", 0));
        game.Step(() => game.Client.Member.RootResource.GetInt("Coin") == 0, "empty purse");
        town.RefreshData();
        Assert.True(collect.IsInteractable());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhatWorkHasCostIsToldWithoutCoveringAButton()
    {
        await using var game = await StartAsync(
            fixture, new ChangeObjectAdd("Mage", [new ChangeIntSet("Level", 1), new ChangeIntSet("CurrentRarity", 0)]));
        WaitFor<TavernMenu>(game).Send(MenuMessages.ShowBuilding, "Mage");
        var building = WaitFor<BuildingMenu>(game);
        game.Step(() => building is { InputBlocked: false, ActivePanel: not null }, "mage");
        building.ActivePanel!.ButtonAction.Button!.Click();
        GameNotificationEntry? notice = null;
        game.Step(() => (notice = MenuSystem.Get(MenuSystem.LayerType.Notification)!.CurrentMenu!.Object
            .GetComponentInChildren<GameNotificationEntry>()) is { Object.ActiveInHierarchy: true, ImageGroup.Alpha: 1 }, "notice");
        Assert.StartsWith("Coins: ", notice!.Text.Text);
        var area = notice.Rectangle!.GetWorldArea();
        Assert.DoesNotContain(Selectable.All, control =>
            control.Interactable && control != notice.NotificationButton && control.Rectangle!.GetWorldArea().Overlaps(area));
    }

    /// <summary>Only whoever lacks something has to know.</summary>
    [Fact]
    public async Task WhatWorkNeedsLeadsToWhereThereIsMore()
    {
        await using var game = await StartAsync(fixture, new ChangeIntSet("Ore", 1),
            new ChangeObjectAdd("Locksmith", [new ChangeIntSet("Level", 1), new ChangeIntSet("CurrentRarity", 0)]));
        WaitFor<TavernMenu>(game).Send(MenuMessages.ShowBuilding, "Locksmith");
        var building = WaitFor<BuildingMenu>(game);
        game.Step(() => building is { InputBlocked: false, ActivePanel: BuildingCrafter }, "locksmith");
        var missing = ((BuildingCrafter)building.ActivePanel!).MissingResources;
        game.Step(() => missing.GetCellViewAtDataIndex(0) != null, "ore");
        Assert.Single(missing.MainResources!);
        foreach (var ask in (Action[])[
            () => missing.GetCellViewAtDataIndex(0)!.ButtonOpenMenuOrTooltip(), building.ActivePanel!.ButtonAction.Button!.Click])
        {
            ask();
            var places = game.WaitForMenu<MaterialFinderMenu>(MenuSystem.LayerType.Popup);
            Assert.Equal("Ore", places.ResourceType);
            places.CloseMenu();
            game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu == null, "workshop");
        }

        game.Server!.ChangeOther(game.Client.Member!.MemberId, new ChangeIntSet("Ore", Plenty));
        game.Step(() => game.Client.Member.RootResource.GetInt("Ore") == Plenty, "more of it");
        Assert.False(missing.Object.ActiveSelf);
        Assert.True(building.ActivePanel!.ButtonAction.Button!.IsCallToAction());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task NobodyIsSoldGemsForWorkThatLacksSomethingElse()
    {
        await using var game = await StartAsync(
            fixture, new ChangeIntSet("Relic0", Plenty), new ChangeIntSet("Ore", 1), new ChangeIntSet("Gem", 1));
        WaitFor<TavernMenu>(game).Send(MenuMessages.ShowBuilding, "Seneschal");
        WaitFor<BuildingMenu>(game).Send(MenuMessages.ShowTrade, ("Seneschal", 1));
        var trade = WaitFor<BuildingMenuTrading>(game);
        trade.DoCraftButton.Button!.Click();
        var places = game.WaitForMenu<MaterialFinderMenu>(MenuSystem.LayerType.Popup);
        Assert.Equal("Ore", places.ResourceType);
        places.CloseMenu();

        game.Server!.ChangeOther(game.Client.Member!.MemberId, new ChangeIntSet("Ore", Plenty));
        game.Step(() => game.Client.Member.RootResource.GetInt("Ore") == Plenty
            && MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu == null, "ore");
        trade.DoCraftButton.Button!.Click();
        game.WaitForMenu<ShopItemListUpsellMenu>(MenuSystem.LayerType.Primary);
        Assert.Empty(game.Errors);
    }

    /// <summary>The player may stay at the door meanwhile.</summary>
    [Fact]
    public async Task TheLessIsLeftToWaitTheLessItCostsNotToWait()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        await using var game = await StartAsync(
            fixture, new ChangeObjectAdd("Mage", [new ChangeIntSet("Level", 1), new ChangeIntSet("CurrentRarity", 0)]));
        WaitFor<TavernMenu>(game).Send(MenuMessages.ShowBuilding, "Mage");
        var building = WaitFor<BuildingMenu>(game);
        game.Step(() => building is { InputBlocked: false, ActivePanel: not null }, "mage");
        var button = building.ActivePanel!.ButtonAction;
        button.Button!.Click();
        game.Step(() => building.ActivePanel.IsAtWork, "work");
        var price = button.Cost!.Text;
        clock.Lead = TimeSpan.FromHours(1);
        game.Step(() => button.Cost.Text != price, "lower price");
        Assert.Empty(game.Errors);
    }

    /// <summary>Nor is it an error.</summary>
    [Fact]
    public async Task NobodyPaysForWorkThatIsDoneByTheTimeTheyAgree()
    {
        await using var game = await StartAsync(
            fixture, new ChangeObjectAdd("Mage", [new ChangeIntSet("Level", 1), new ChangeIntSet("CurrentRarity", 0)]));
        WaitFor<TavernMenu>(game).Send(MenuMessages.ShowBuilding, "Mage");
        var building = WaitFor<BuildingMenu>(game);
        game.Step(() => building is { InputBlocked: false, ActivePanel: not null }, "mage");
        var button = building.ActivePanel!.ButtonAction.Button!;
        button.Click();
        game.Step(() => building.ActivePanel.IsAtWork && !building.InputBlocked, "work");
        game.WaitUntilSeen();
        button.Click();
        var question = WaitFor<MessageDialog>(game, MenuSystem.LayerType.Overlay);
        game.Server!.ChangeOther(game.Client.Member!.MemberId, new ChangeNavigate("Mage", new ChangeTimerSetDuration(0)));
        game.Step(() => !building.ActivePanel.IsAtWork, "spell");
        question.OnButtonConfirm();
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenu == null && game.Shell.SyncCount == 0, "the mage again");
        WaitFor<BuildingMenu>(game);
        Assert.Equal(Plenty, game.Client.Member.Gems);
        Assert.Null(MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenu);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task FollowersGrowTradeAndSell()
    {
        await using var game = await StartAsync(fixture,
            new ChangeNavigate("Seneschal", new ChangeIntSet("Level", 5)), new ChangeObjectAdd("Fae",
                [new ChangeIntSet("Level", 6), new ChangeIntSet("CurrentRarity", 1)]));
        var town = WaitFor<TavernMenu>(game);
        var member = game.Client.Member!;

        town.Send(MenuMessages.ShowTrade, ("Seneschal", 0));
        var trade = WaitFor<BuildingMenuTrading>(game);
        Assert.True(trade.DoCraftButton.Button!.Interactable);
        Assert.Null(trade.TradeResultButton.Object.GetComponent<GroupEffect>());
        trade.DoCraftButton.Button.Click();
        game.Step(() => member.RootResource.GetInt("Relic0") == 1, "relic");
        game.Step(() =>
        {
            Lessons.PassRewards(Current);
            return Current == trade && !trade.InputBlocked;
        }, "trade");
        trade.CloseMenu();

        // At the top of the first rarity the next step is the next rarity.
        WaitFor<TavernMenu>(game).Send(MenuMessages.ShowBuilding, "Farmer");
        var farm = WaitFor<BuildingMenu>(game);
        farm.OnRequestFollowerUpgrade();
        var growth = WaitFor<FollowerUpgradeMenu>(game);
        growth.OnUpgradeOptionSelected(4);
        Assert.Equal("[UNLOCKS_LEVELS_N_TO_N]".Localize(6, 15), growth.TextOpenedLevels.Text);
        growth.OnUpgradeOptionSelected(1);
        Assert.False(growth.TextOpenedLevels.Object.ActiveSelf);
        growth.OnActionEvent();
        game.Step(() => member.FindFollower("Farmer")!.Level == 3, "growth");
        CollectableUpgradeEffect? celebration = null;
        game.Step(() => (celebration = farm.Owner!.Object.GetComponentInChildren<CollectableUpgradeEffect>()) != null, "celebration");
        var aim = celebration!.TargetGlowTransform.Position;
        Assert.True(farm.Panel.GetComponent<RectTransform>()!.GetWorldArea().Contains(new(aim.X, aim.Y)));
        WaitFor<BuildingMenu>(game).SendBackButtonEvent();

        town = WaitFor<TavernMenu>(game);
        var gift = game.Shell.CurrentRoomController is TavernRoomController room
            ? room.TavernRoom!.FollowerRecipes["follower_fae_minor_gift"] : throw new InvalidOperationException("elsewhere");
        town.Send(MenuMessages.ShowFollowerShop, ("Fae", gift));
        WaitFor<BuildingMenuShop>(game).DoCraftButton.Button!.Click();
        game.Step(() => member.FindFollower("Fae")!.RemainingTime > 0, "parcel");
        WaitFor<TavernMenu>(game);
        Assert.Empty(game.Errors);
    }

    /// <summary>What was missing may have come meanwhile.</summary>
    [Fact]
    public async Task WhoComesBackWithMoreCanPayForMore()
    {
        await using var game = await StartAsync(fixture, new ChangeIntSet("Coin", 0));
        WaitFor<TavernMenu>(game).Send(MenuMessages.ShowFollowerUpgrade, new FollowerUpgradeMenu.InitData("Farmer"));
        var growth = WaitFor<FollowerUpgradeMenu>(game);
        Assert.False(growth.ButtonAction.Button!.IsCallToAction());
        growth.ButtonAction.Button!.Click();
        var coins = WaitFor<ShopItemListUpsellMenu>(game);
        game.Server!.ChangeOther(game.Client.Member!.MemberId, new ChangeIntSet("Coin", Plenty));
        game.Step(() => game.Client.Member.Coin == Plenty, "coins");
        coins.SendBackButtonEvent();
        WaitFor<FollowerUpgradeMenu>(game);
        Assert.True(growth.ButtonAction.Button!.IsCallToAction());
        Assert.Empty(game.Errors);
    }

    /// <summary>Offers and the merchant's vault open in a window above, and nobody comes back from there.</summary>
    [Fact]
    public async Task WhatIsBoughtInAWindowCountsForWhatFollowersCost()
    {
        await using var game = await StartAsync(fixture, new ChangeIntSet("Food", 0), new ChangeIntSet("Ore", 0));
        WaitFor<TavernMenu>(game).Send(MenuMessages.ShowFollowerUpgrade, new FollowerUpgradeMenu.InitData("Farmer"));
        var growth = WaitFor<FollowerUpgradeMenu>(game);
        Assert.False(growth.ButtonAction.Button!.IsCallToAction());
        Buy("Food");
        Assert.True(growth.ButtonAction.Button!.IsCallToAction());
        growth.CloseMenu();

        WaitFor<TavernMenu>(game).Send(MenuMessages.ShowTrade, ("Seneschal", 0));
        var trade = WaitFor<BuildingMenuTrading>(game);
        Assert.False(trade.DoCraftButton.Button!.IsCallToAction());
        Buy("Ore");
        Assert.True(trade.DoCraftButton.Button!.IsCallToAction());
        Assert.Empty(game.Errors);

        void Buy(string goods)
        {
            game.Server!.ChangeOther(game.Client.Member!.MemberId, new ChangeIntSet(goods, Plenty));
            game.Step(() => game.Client.Member.RootResource.GetInt(goods) == Plenty, goods);
        }
    }

    /// <summary>Whoever has traded relics names them anew, also those that are left. Of the kinds that nobody gives any more only those
    /// stand to choose from that the player has.</summary>
    [Fact]
    public async Task RelicsAreChosenForEachTrade()
    {
        await using var game = await StartAsync(
            fixture, new ChangeNavigate("Seneschal", new ChangeIntSet("Level", 40), new ChangeIntSet("CurrentRarity", 4)),
            new ChangeIntSet("Crystal_Seneschal", 5), new ChangeIntSet("Relic3_01", 5), new ChangeIntSet("Relic3_07", 1));
        var member = game.Client.Member!;
        WaitFor<TavernMenu>(game).Send(MenuMessages.ShowTrade, ("Seneschal", 4));
        var trade = WaitFor<BuildingMenuTrading>(game);
        trade.ButtonSelectTradeResources();
        Assert.Equal(
            ["Relic3_01", "Relic3_02", "Relic3_03", "Relic3_07"],
            WaitFor<ChooseResourceMenu>(game, MenuSystem.LayerType.Popup).Items.Select(item => ResourceCache.HashType[item.Hash]));
        Choose("Relic3_01", times: 2);
        trade.ButtonSelectTradeResult();
        Choose("Relic3_02", times: 1);
        Assert.True(trade.DoCraftButton.IsInteractable());

        trade.DoCraftButton.Button!.Click();
        game.Step(() => member.RootResource.GetInt("Relic3_02") == 1, "relic");
        game.Step(() =>
        {
            Lessons.PassRewards(Current);
            return Current == trade && !trade.InputBlocked;
        }, "trade");
        Assert.Equal(3, member.RootResource.GetInt("Relic3_01"));
        Assert.All([.. trade.SelectedTradeResourceHashes, .. trade.SelectedResultResourceHashes], relic => Assert.Equal(0, relic));
        Assert.False(trade.DoCraftButton.IsInteractable());
        Assert.Empty(game.Errors);

        void Choose(string relic, int times)
        {
            var choice = WaitFor<ChooseResourceMenu>(game, MenuSystem.LayerType.Popup);
            var item = choice.Items.Single(item => item.Hash == ResourceCache.TypeHash[relic]);
            for (var i = 0; i < times; i++) item.ButtonIncrement.OnSubmit();
            choice.ConfirmSelectionButton.OnSubmit();
            game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu == null && !trade.InputBlocked, relic);
        }
    }

    /// <summary>Something still comes in over the citadel's report, and is closed on the way home.</summary>
    [Fact]
    public async Task WhoeverGoesHomeFromAPopupIsNotLedBack()
    {
        await using var game = await StartAsync(fixture);
        var popups = MenuSystem.Get(MenuSystem.LayerType.Popup)!;
        WaitFor<TavernMenu>(game).FollowLink("Citadel");
        WaitFor<CitadelReportMenu>(game, MenuSystem.LayerType.Popup);
        StructureController.BeginReturnToAnchorMenu();
        game.Step(() => game.Client.RoomChangePossiblyPending, "way home");
        game.Distance = int.MaxValue;
        VyrnMenu? wallet = null;
        Hold? entry = null;
        popups.BeginPushChildMenu(
            AssetAddressConstants.Menu_Wallet, pushMenuDelegate: menu => (wallet, entry) = (menu, menu.HoldEntry()));
        game.Step(() => wallet is { IsLoaded: true }, "wallet");
        wallet!.CloseMenu();
        game.Distance = 1;
        game.Step(() => game.Shell.CurrentRoomController is AnchorRoomController, "hub");
        entry!.Dispose();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        game.Step(() => popups.CurrentMenus.Count == 0 && !popups.InputBlocked, "hub alone");
        game.AwaitAnswers();
        Assert.IsType<ClientRoom_Anchor>(game.Client.PrimaryRoom);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task TheCitadelGrowsAndIsBuiltAnew()
    {
        await using var game = await StartAsync(
            fixture, new ChangeNavigate("Citadel", new ChangeLongSet("Experience", 1500)), new ChangeIntSet("Gem", 40));
        var citadel = game.Client.Member!.FindFollower("Citadel")!;
        Assert.True(citadel.IsNew());
        var town = WaitFor<TavernMenu>(game);
        var plaque = ((TavernTabPanelFollowers)town.ActivePanel!).CitadelButton.Level;
        town.FollowLink("Citadel");
        var report = WaitFor<CitadelReportMenu>(game, MenuSystem.LayerType.Popup);
        game.Step(() => !citadel.IsNew(), "citadel that has been seen");
        Assert.False(report.ConfirmButton.Interactable);
        BeginWith(report.SkillsDisplay[0].Toggle);
        report.SkillsDisplay[1].Toggle.IsOn = true;
        report.ConfirmButton.Click();
        game.Step(() => citadel.GetSpentSkillPoints(CitadelSkillGroup.OffenseSkill, 1) == 1 && !report.InputBlocked, "point");
        Assert.False(report.ConfirmButton.Object.ActiveSelf);
        BeginWith(report.SkillGroupSelector.ButtonIncrease!);
        Assert.Equal("[LV_N]".Localize(1), plaque.Text);

        report.ResetCitadelLevel();
        game.AcceptLoss();
        game.Step(() => citadel.Level == 0 && !report.InputBlocked, "ruins");
        Assert.True(report.ConfirmButton.Object.ActiveSelf);
        Assert.Equal("[LV_N]".Localize(0), plaque.Text);

        // The second time has its price.
        report.SkillsDisplay[0].Toggle.IsOn = true;
        report.ConfirmButton.Click();
        game.Step(() => citadel.Level == 1 && !report.InputBlocked, "second beginning");
        Assert.EndsWith("[N_SHORT]".Localize(260), report.ResetLevelsCost.Cost!.Text);
        report.ResetLevelsCost.Button!.Click();
        Assert.Equal(ShopMinorCategory.Gems, WaitFor<ShopItemListUpsellMenu>(game).ShopItemListPanel.StartCategory);
        Assert.Empty(game.Errors);

        void BeginWith(Selectable control) => game.Step(() =>
        {
            game.Engine.Navigator.SelectFirst();
            return game.Engine.Navigator.Current == control;
        }, "what keys begin with");
    }
}
