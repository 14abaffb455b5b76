using Ostrevan.Client.Tests.Features.Hub.Menu;
using Ostrevan.Client.Tests.Presentation.Input;
using Ostrevan.Client.Tests.Server;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Story;

public sealed class QuestRewardsTests(ServerContentFixture fixture)
{
    const int Quest = 700002;

    [Theory]
    [InlineData(0, false)]
    [InlineData(2, false)]
    [InlineData(2, true)]
    public async Task TheWaySoFarIsSetOutForTheRewardsAndTakenAwayAgain(int part, bool inAHurry)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var hub = game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "PF_Menu_RewardListQuestRewards",
            new MapRewardsMenu.InitData([new ChangeIntAdd("Coin", 5), new ChangeIntAdd("Gem", 1)], Quest, part));
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu is RewardListQuestRewards { IsLoaded: true }, "map");
        var rewards = (RewardListQuestRewards)MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu!;
        Assert.Equal(part + 1, WorldMapController.Inst!.MapLitter.Count);
        GameNotificationMenu.ShowGameNotification("Goal reached", "", "");
        if (!inAHurry)
        {
            game.Step(() => !rewards.InputBlocked && rewards.RewardCanvasGroup.Alpha == 1, "rewards");
            Assert.False(hub.Object.ActiveInHierarchy, "What lies below shows through.");
            Assert.False(IsNoticeShown(), "A notice covers what the map tells.");
        }
        game.Step(() =>
        {
            if (rewards.Exists() && (inAHurry || !rewards.NextMapLitterTile.Exists())) rewards.SendBackButtonEvent();
            Assert.False(Current == hub && WorldMapController.Inst!.LoadedEnvironment, "The map is seen behind the hub.");
            return !rewards.Exists();
        }, "hub");
        Assert.False(WorldMapController.Inst!.LoadedEnvironment, "The next menu stands before the map.");
        game.Step(IsNoticeShown, "the notice");
        Assert.Same(hub, game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary));
        Assert.True(ReferenceHandle.Get<Camera>("BaseCamera")!.Enabled);
        Assert.Empty(game.Errors);
    }

    /// <summary>Goals are told with the answer that brings the rewards, before their menu stands.</summary>
    [Fact]
    public async Task AGoalThatTheRewardsReachIsToldAfterThem()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Loading) is { CurrentMenu: null, Transitioning: false }, "the hub seen");
        GameNotificationMenu.ShowGameNotification("Goal reached", "", "SA_MenuIcons[lamp]");
        var frame = game.Engine.Clock.Frame;
        game.Step(() => game.Engine.Clock.Frame > frame, "the answer");
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "PF_Menu_RewardListQuestRewards",
            new MapRewardsMenu.InitData([new ChangeIntAdd("Coin", 5)], Quest, partIndex: 0));
        game.Step(() =>
        {
            Assert.False(IsNoticeShown(), "A notice covers what the map tells.");
            return Current is RewardListQuestRewards { InputBlocked: false, RewardCanvasGroup.Alpha: 1 };
        }, "rewards");
        game.Step(() =>
        {
            if (Current is RewardListQuestRewards rewards) rewards.SendBackButtonEvent();
            return IsNoticeShown();
        }, "the notice");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task ANewLevelIsSeenBeforeTheGoalsThatItReaches()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Loading) is { CurrentMenu: null, Transitioning: false }, "the hub seen");
        var experience = new ChangeExperienceAdd(5_000);
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(member.GetActiveHero()!.ResourceId, experience)));
        GameNotificationMenu.ShowGameNotification("Goal reached", "", "", notificationContext: GameNotificationContext.HeroLevelUp);
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_RewardsDisplay,
            new RewardListData([experience, new ChangeIntAdd("Coin", 5)]));
        var banner = (LevelUpBanner?)null;
        game.Step(() =>
        {
            Assert.False(IsNoticeShown(), "A goal is told before the level that reaches it.");
            banner ??= (Current as RewardListMenu)?.ExperienceDisplay.LevelUp;
            return banner is { IsPlaying: true };
        }, "a new level");
        game.Step(IsNoticeShown, "the notice");
        Assert.Empty(game.Errors);
    }

    static bool IsNoticeShown() => MenuSystem.Get(MenuSystem.LayerType.Notification)!.CurrentMenu is { } notices
        && notices.Object.GetComponentInChildren<GameNotificationEntry>() is { Object.ActiveInHierarchy: true };

    [Fact]
    public async Task WhoSkipsTheWaySeesHowToGoOn()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var rewards = OpenRewards(game);
        var button = ((FadeMenuTransition)rewards.ContinueTextShowTransition).TargetCanvasController!;
        game.Step(() => !rewards.InputBlocked && button.Alpha == 1, "rewards");
        rewards.SendBackButtonEvent();
        game.Step(() => button.Alpha < 1, "the way");
        rewards.SendBackButtonEvent();
        var frames = 60;
        game.Step(() => --frames == 0, "rest");
        Assert.Equal(1, button.Alpha);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task KeysBeginAtTheButtonThatGoesOn()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var rewards = OpenRewards(game);
        var button = ((FadeMenuTransition)rewards.ContinueTextShowTransition).TargetCanvasController!;
        game.Step(() => !rewards.InputBlocked && button.Alpha == 1, "rewards");
        game.Engine.Navigator.Submit();
        Assert.Same(button.Object, game.Engine.Navigator.Current?.Object);
    }

    /// <summary>The button that goes on is there already, but nobody sees it.</summary>
    [Fact]
    public async Task EnterHurriesTheRewardsAsAClickDoes()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        BeginRewards(game);
        game.Step(() => Current is RewardListStoryRewards
        {
            IsLoaded: true, ShowTitleTransition: FadeMenuTransition { TargetCanvasController.Alpha: > 0 },
        }, "title");
        var rewards = Current!;
        Assert.True(rewards.InputBlocked);
        game.Engine.Navigator.SelectFirst();
        game.Engine.Navigator.Submit();
        Assert.False(rewards.InputBlocked);
    }

    [Fact]
    public async Task WhoHasReadWhatIsOpenNowGoesOn()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var rewards = OpenRewards(game);
        game.Step(() => !rewards.InputBlocked && rewards.RewardCanvasGroup.Alpha == 1, "rewards");
        rewards.SendBackButtonEvent();
        game.Step(() => rewards.PartCompleteLabel.Text == "[PART_N_UNLOCKED]".Localize(2), "the next part");
        rewards.SendBackButtonEvent();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task AGamepadGoesFromRewardToReward()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var rewards = OpenRewards(game, new ChangeIntAdd("Gem", 1), new ChangeIntAdd("Food", 2));
        game.Step(() => !rewards.InputBlocked && rewards.RewardCanvasGroup.Alpha == 1, "rewards");
        var player = new DevicePlayer(game, InputType.Controller);
        player.Wake();
        var items = rewards.Rewards.Object.GetComponentsInChildren<SimpleListItem>();
        player.GoTo(items[0].Button!);
        foreach (var next in items.Skip(1))
        {
            player.Press(GamepadButton.DPadRight, Key.Right);
            Assert.Equal(next.Button, player.Current);
        }
    }

    static RewardListStoryRewards OpenRewards(PlayedGame game, params ResourceChange[] others)
    {
        BeginRewards(game, others);
        return game.WaitForMenu<RewardListStoryRewards>(MenuSystem.LayerType.Primary);
    }

    static void BeginRewards(PlayedGame game, params ResourceChange[] others)
    {
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "PF_Menu_RewardListStoryRewards",
            new MapRewardsMenu.InitData([new ChangeIntAdd("Coin", 5), .. others], Quest, 0));
    }

    /// <summary>The end of the last one most of all, and without a question at the door.</summary>
    [Theory]
    [InlineData(Quest, "Chapter II is told")]
    [InlineData(Quest + 1, "The story is told")]
    public async Task TheLastPartOfAChapterIsCelebratedOnTheWayHome(int quest, string words)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var last = DataManager<ChapterQuestData>.Get(quest)!.GetNumParts() - 1;
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "PF_Menu_RewardListStoryRewards",
            new MapRewardsMenu.InitData([new ChangeIntAdd("Coin", 5)], quest, last));
        game.Step(() =>
        {
            if (Current is MapRewardsMenu { IsLoaded: true } rewards) rewards.SendBackButtonEvent();
            return Current is EndOfChapterMenu { IsLoaded: true };
        }, "celebration");
        var celebration = (EndOfChapterMenu)Current!;
        Assert.Equal(words, celebration.ChapterCompleteLabel.Text);
        Assert.False(RateUsManager.Inst!.HasPendingRateUsPrompt());
        game.Step(() => celebration.ChapterCompleteLabelGroup.Alpha == 1, "its words");
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        Assert.False(celebration.Exists());
        Assert.Empty(game.Errors);
    }

    /// <summary>Like everything that is celebrated before it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APressHurriesTheEndOfAChapter(bool isByKey)
    {
        const int framesOfHurry = 75;
        using var hub = new HubBench(fixture);
        MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_EndOfChapterEffect, new EndOfChapterMenu.InitData(1, false));
        for (var frame = 0; frame < 300 && Current is not EndOfChapterMenu { IsLoaded: true }; frame++) hub.Frames(1);
        var celebration = Assert.IsType<EndOfChapterMenu>(Current);
        hub.Frames(5);
        var hurry = celebration.Object.GetComponentInChildren<VyrnButton>()!;
        Assert.True(hub.Engine.Navigator.CanGoTo(hurry), "Something lies over it.");
        if (isByKey) hub.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.KeyDown, Code: (int)Key.Escape));
        else hurry.Click();
        hub.Frames(framesOfHurry);
        Assert.False(celebration.Exists());
    }

    /// <summary>From the reward to the hand in two presses.</summary>
    [Fact]
    public async Task WhatThePartHasBroughtIsPutOnAtOnce()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        foreach (var side in new[] { member, game.Server!.Sessions.Single().Member! }) side.ApplyChangeSet(ChangeSet.Of(0, Sword()));
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "PF_Menu_RewardListQuestRewards",
            new MapRewardsMenu.InitData([new ChangeIntAdd("Coin", 5), Sword()], Quest, 0));
        var rewards = game.WaitForMenu<RewardListQuestRewards>(MenuSystem.LayerType.Primary);
        game.Step(() => !rewards.InputBlocked && rewards.RewardCanvasGroup.Alpha == 1, "rewards");
        rewards.Rewards.Object.GetComponentsInChildren<SimpleListItem>()[^1].Button!.OnSubmit();
        game.WaitForMenu<CollectableCompareMenu>(MenuSystem.LayerType.Primary).SelectedPanel.ButtonEquip!.Button!.OnSubmit();
        game.Step(() => Current == rewards, "the rewards again");
        Assert.Equal(Sword().ResourceId, member.GetActiveHero()!.ActiveLoadout!.GetEquippedItemResourceId(EquipSlotType.Weapon));
        Assert.Empty(game.Errors);
    }

    static ChangeObjectAdd Sword() => new("Item",
        [new ChangeIntSet("ItemId", ItemData.BASE_ITEM_ID), new ChangeIntSet("Level", 1), new ChangeIntSet("CurrentRarity", 0),
            new ChangeIntSet("Element", 2)]) { ResourceId = 77_001 };

    static VyrnMenu? Current => MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu;
}
