using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>One looks in every morning, and is done in two minutes.</summary>
public sealed class CitadelMorningTests(ServerContentFixture fixture)
{
    const int MostPresses = 23, Quest = 700018;

    static readonly string[] workshops = ["Mage", "Locksmith", "Runesmith", "Stablemaster"];

    static ResourceChange KnowsTown => new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.Followers);

    static ChangeObjectAdd Errand => new("MinionMission",
        [new ChangeStringSet("Name", "[MISSION_NAP_NAME]"), new ChangeStringSet("Reward", "[{ChangeIntAdd,'Honor',7}]"),
            new ChangeLongSet("Date", Utc.GetDate())]) { ResourceId = 1_000_000 };

    static ChangeObjectAdd HomeFromErrand => new("MinionMission",
        [.. Errand.Then!, new ChangeIntSet("Status", (int)MinionMissionResource.StatusType.InProgress), new ChangeTimerObjectAdd(0)])
        { ResourceId = 1_000_001 };

    /// <summary>Else there would be a coin to collect every few seconds.</summary>
    static ChangeObjectAdd RestingMerchant => new("Merchant",
        [new ChangeIntSet("Level", 1), new ChangeIntSet("CurrentRarity", 0), new ChangeLongSet("CollectDate", Utc.GetDate()),
            new ChangeTimerObjectAdd(Utc.GetDate() + 3600)]);

    static ChangeNavigate QuestOfAldra(long hero) =>
        new(hero, QuestProgressResource.Create(Quest, QuestData.InvalidProgress, "Seneschal"));

    int presses;

    static VyrnMenu? Current => MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu;
    static TutorialMenu? Lesson =>
        MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu is TutorialMenu { CloseMenuCalled: false } lesson ? lesson : null;

    static bool SeesTown => Current is TavernMenu && CitadelTown.Inst is { Visited: null };

    [Theory]
    [InlineData(false, 1280, 720)]
    [InlineData(true, 720, 1280)]
    public async Task WhoIsNewIsShownRound(bool hasQuest, int width, int height)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var hero = game.EnterHub().GetActiveHero()!.ResourceId;
        var member = game.ReturnWith([.. GrowUp(hero), .. hasQuest ? [QuestOfAldra(hero)] : Array.Empty<ResourceChange>()]);
        game.Engine.Screen.Resize(width, height);
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary).OnButtonShowTavern();
        var visited = new HashSet<string>();
        var hidden = new Dictionary<Tutorials.StepId, bool>();
        game.Step(() =>
        {
            if (Current is BuildingMenu building) visited.Add(building.ActiveFollowerType);
            if (MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu is TutorialMenu { CloseMenuCalled: false } lesson)
                hidden[lesson.CurrentID] = HidesWhatItShows(lesson) || Finding.FindAll<CollectableUpgradeEffect>().Any()
                    || lesson.CurrentID == Tutorials.StepId.Followers13 && !SeesTown;
            return !Lessons.Follow() && member.HasCompletedTutorial(Tutorials.Id.Followers);
        }, "lesson");
        Assert.Equal(["Armorer", "Seneschal"], visited);
        Assert.Contains(Tutorials.StepId.Followers7, hidden.Keys);
        Assert.Equal([], hidden.Where(step => step.Value).Select(step => step.Key));
        Assert.Equal(hasQuest, hidden.ContainsKey(Tutorials.StepId.Followers12));
        WaitFor<TavernMenu>(game);
        Assert.Empty(game.Errors);
    }

    /// <summary>Behind the text, or outside the window.</summary>
    static bool HidesWhatItShows(TutorialMenu lesson)
    {
        var text = Find("Message").GetWorldArea();
        var window = lesson.Rectangle!.GetWorldArea();
        var arrow = Find("Arrow");
        return arrow.Object.ActiveSelf && text.Contains(arrow.GetWorldPositionFromRectTransform(TransformExtensions.RectEdge.CenterMiddle))
            || new[] { "Highlighted", "Interaction" }.SelectMany(place => Find(place).Children.Take(1)).Cast<RectTransform>()
                .Select(shown => shown.GetWorldArea()).Any(shown => shown.Overlaps(text) || shown.Right > window.Right);

        RectTransform Find(string name) => (RectTransform)lesson.Transform.GetChildWithName(name)!;
    }

    /// <summary>Nobody speaks of a price that they did not ask for, and the lesson does not begin anew with each visit.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public async Task WhoWouldRatherNotIsShownTheRest(bool hasQuest)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var hero = game.EnterHub().GetActiveHero()!.ResourceId;
        var member = game.ReturnWith([.. GrowUp(hero), .. hasQuest ? [QuestOfAldra(hero)] : Array.Empty<ResourceChange>()]);
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary).OnButtonShowTavern();
        var told = new HashSet<Tutorials.StepId>();
        game.Step(() =>
        {
            if (Lesson is { } lesson) told.Add(lesson.CurrentID);
            if (Lesson is not { CurrentID: Tutorials.StepId.Followers6 or Tutorials.StepId.Followers11 } offer) Lessons.Follow();
            else offer.OnControllerEvent(VyrnMenu.ControllerEvent_Back, null);
            return member.HasCompletedTutorial(Tutorials.Id.Followers);
        }, "lesson");
        Assert.Contains(Tutorials.StepId.Followers6, told);
        Assert.Equal(hasQuest, told.Contains(Tutorials.StepId.Followers11));
        Assert.Empty(told.Intersect([Tutorials.StepId.Followers7, Tutorials.StepId.Followers12]));
        WaitFor<TavernMenu>(game);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoVisitsAnotherWorkshopFirstIsNotToldThatItIsTheArmorers()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var hero = game.EnterHub().GetActiveHero()!.ResourceId;
        game.ReturnWith(GrowUp(hero));
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary).OnButtonShowTavern();
        game.Step(() => Lesson is { InputBlocked: false, CurrentID: Tutorials.StepId.Followers3 }, "lesson");
        game.Step(() => Lesson?.OnControllerEvent(VyrnMenu.ControllerEvent_Back, null) != true, "way back");
        game.Step(() => Current is TavernMenu { InputBlocked: false }, "town");
        Current!.Send(MenuMessages.ShowBuilding, "Weaponsmith");
        game.Step(() => Current is BuildingMenu { InputBlocked: false, ActivePanel: not null }, "workshop");
        var frames = 60;
        game.Step(() => --frames == 0, "some time");
        Assert.Null(Lesson);
        Current!.SendBackButtonEvent();
        game.Step(() => Lesson is { CurrentID: Tutorials.StepId.Followers3 }, "lesson anew");
        Assert.Empty(game.Errors);
    }

    /// <summary>In an upright window the houses stand elsewhere.</summary>
    [Theory]
    [InlineData(720, 1280), InlineData(1280, 720)]
    public async Task TheArrowFindsTheHouseInAWindowThatIsTurned(int width, int height)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var hero = game.EnterHub().GetActiveHero()!.ResourceId;
        game.ReturnWith(GrowUp(hero));
        game.Engine.Screen.Resize(height, width);
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary).OnButtonShowTavern();
        game.Step(() => Lesson is { InputBlocked: false, CurrentID: Tutorials.StepId.Followers3 }, "lesson");
        game.Engine.Screen.Resize(width, height);
        var frames = 10;
        game.Step(() => --frames == 0, "some time");
        Assert.Equal(CitadelTown.Inst!.GetRound("Armorer").Center.X, Lesson!.Transform.GetChildWithName("Arrow")!.Position.X, 1f);
    }

    /// <summary>The hub has sent them here for the goals, and then somebody wanted to be greeted.</summary>
    [Fact]
    public async Task WhoHasBeenShownRoundIsLedToTheGoals()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var hero = game.EnterHub().GetActiveHero()!.ResourceId;
        var member = game.ReturnWith(
        [
            .. GrowUp(hero), new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.GoalsNudge),
            new ChangeObjectAdd("Task",
            [
                new ChangeStringSet("TaskId", "Goals_Battle_Wins_1"), new ChangeStringSet("Context", "Goals_Battle"),
                new ChangeIntSet("ProgressFlags", TaskResource.ProgressFlag_InProgress | TaskResource.ProgressFlag_Complete),
            ]) { ResourceId = 1_000_000 },
        ]);
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary).OnButtonShowTavern();
        game.Step(() => !Lessons.Follow() && member.HasCompletedTutorial(Tutorials.Id.Followers), "town");
        game.Step(() => !Lessons.Follow() && Current is TavernMenu { ActivePanel: TavernTabPanelGoals }, "goals");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoHasLearnedEverythingIsShownHowTheCitadelGrows()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var hero = game.EnterHub().GetActiveHero()!.ResourceId;
        var member = game.ReturnWith([.. GrowUp(hero, GameVariables.Inst.MaxHeroLevel), KnowsTown]);
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary).OnButtonShowTavern();
        game.Step(() => !Lessons.Follow() && member.HasCompletedTutorial(Tutorials.Id.Citadel), "lesson");
        game.WaitForMenu<CitadelReportMenu>(MenuSystem.LayerType.Popup).SendBackButtonEvent();
        WaitFor<TavernMenu>(game).SendBackButtonEvent();
        game.Step(() => game.Shell.CurrentRoomController is { RoomType: (int)RoomType.Anchor }, "way home");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task EverythingIsCollectedAndBegunAnewWithFewPresses()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var hero = game.EnterHub().GetActiveHero()!.ResourceId;
        var member = game.ReturnWith([.. GrowUp(hero), KnowsTown, HomeFromErrand, Errand, RestingMerchant]);
        var items = member.Items.Count;
        presses++;
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary).OnButtonShowTavern();

        var town = (TavernTabPanelFollowers)WaitFor<TavernMenu>(game).ActivePanel!;
        game.Step(() => town.Rounds.Find("Mage") is { Interactable: true, Object.ActiveInHierarchy: true }, "town");
        Assert.All(workshops, role => Assert.True(CitadelTown.Inst![role].IsReady, role));
        Press(town.CollectAllResourcesButton.Button!);
        game.Step(() => Current is RewardListMenu, "what there was to collect");
        var collected = ((RewardListMenu)Current!).PendingRewards;
        Assert.Contains(collected, reward => reward.As<ChangeObjectAdd>() is { ResourceType: "Spell" });
        Assert.Contains(collected, reward => reward.As<ChangeObjectAdd>() is { ResourceType: "Minion" });
        Assert.Contains(collected, reward => reward.As<ChangeIntAdd>() is { ResourceType: "Honor", Value: 7 });
        PassRewards(game);

        WaitFor<TavernMenu>(game);
        Assert.Equal([], member.FollowerRetinue.Where(FollowerWork.CanCollect).Select(building => building.Type));
        SendMinions(game, member.MinionMissions.Single());

        // From one workshop to the next.
        game.Step(() => town.Rounds.Find("Mage") is { Object.ActiveInHierarchy: true }, "town");
        Press((Button)town.Rounds.Find("Mage")!);
        var building = WaitFor<BuildingMenu>(game);
        for (var visits = 0; workshops.Any(role => member.FindFollower(role)!.RemainingTime < 0); visits++)
        {
            Assert.True(visits < 12, "somebody is never visited");
            game.Step(() => building is { InputBlocked: false, ActivePanel: not null }, building.ActiveFollowerType);
            if (workshops.Contains(building.ActiveFollowerType)) Press(building.ActivePanel!.ButtonAction.Button!);
            game.Step(() => !building.InputBlocked, "work");
            if (building.ActiveFollowerType == "Weaponsmith") MakeWeapon(game, building);
            presses++;
            building.GoOn(1);
        }
        Assert.Equal(items + 1, member.Items.Count);

        presses += 2;
        WaitFor<BuildingMenu>(game).SendBackButtonEvent();
        WaitFor<TavernMenu>(game).SendBackButtonEvent();
        game.Step(() => game.Shell.CurrentRoomController is { RoomType: (int)RoomType.Anchor }, "way home");
        Assert.InRange(presses, 1, MostPresses);
        Assert.Empty(game.Errors);
    }

    /// <summary>Whom the game has chosen, and back to the town.</summary>
    void SendMinions(PlayedGame game, MinionMissionResource errand)
    {
        presses += 3;
        var menu = WaitFor<TavernMenu>(game);
        menu.ToggleOnTab((int)TavernMenu.TavernTabType.MinionMissions);
        game.Step(() => menu is { InputBlocked: false, ActivePanel: TavernTabPanelMinionMissions }, "errands");
        ((TavernTabPanelMinionMissions)menu.ActivePanel!).Act(errand);
        Press(WaitFor<MissionDetailsMenu>(game).StartButton);
        WaitFor<TavernMenu>(game).ToggleOnTab((int)TavernMenu.TavernTabType.Followers);
        Assert.Equal(MinionMissionResource.StatusType.InProgress, errand.Status);
    }

    void MakeWeapon(PlayedGame game, BuildingMenu building)
    {
        presses++;
        building.Send(MenuMessages.ShowCrafting, ("Weaponsmith", 0));
        Press(WaitFor<BuildingMenuCrafting>(game).DoCraftButton.Button!);
        game.Step(() => Current is RewardListMenu, "weapon");
        PassRewards(game);
        presses++;
        WaitFor<BuildingMenuCrafting>(game).SendBackButtonEvent();
        WaitFor<BuildingMenu>(game);
    }

    /// <summary>What followers make in the night is on their doorsteps.</summary>
    static ResourceChange[] GrowUp(long hero, int level = 14) =>
    [
        new ChangeNavigate(hero, new ChangeIntSet("Level", level)), new ChangeIntSet("Coin", 9000), new ChangeIntSet("Ore", 900),
        new ChangeIntSet("Food", 900),
        .. workshops.Select(role => new ChangeObjectAdd(
            role, [new ChangeIntSet("Level", 1), new ChangeIntSet("CurrentRarity", 0), new ChangeTimerObjectAdd(0)])),
    ];

    void Press(Button button)
    {
        Assert.True(button is { Interactable: true, Object.ActiveInHierarchy: true }, button.Object.Name);
        presses++;
        button.Click();
    }

    void PassRewards(PlayedGame game)
    {
        var rewards = (RewardListMenu)Current!;
        var end = rewards.ContinueButton;
        game.Step(
            () => !Lessons.Follow() && end.Object.ActiveInHierarchy && !rewards.IsAnimatingRewards && !rewards.InputBlocked, "rewards");
        Press(end);
        game.Step(() => Current != rewards, "end of rewards");
    }

    static T WaitFor<T>(PlayedGame game) where T : VyrnMenu
    {
        game.Step(() => !Lessons.Follow() && Current is T { InputBlocked: false } menu && menu.IsOwnersActiveMenu(), typeof(T).Name);
        return (T)Current!;
    }
}
