namespace Ostrevan.Client.Tests.Server;

/// <summary>Nobody explains the game to new players but the game itself.</summary>
public sealed class FirstHourTests(ServerContentFixture fixture)
{
    [Fact]
    public Task LessonsAndGreenButtonsLeadIntoTheStory() =>
    PlayAsync(luck: 3, member => member.GetActiveHero()?.StoryQuestProgress is { PartIndex: >= 2 });

    [Theory(Explicit = true)]
    [InlineData(3), InlineData(4), InlineData(5)]
    public Task LessonsAndGreenButtonsLeadToTheSecondChapter(uint luck) =>
    PlayAsync(luck, member => member.GetHighestCompletedChapterIndex() >= 1);

    /// <summary>Whoever has lost goes there for the goals, and hears first who lives there.</summary>
    [Fact]
    public async Task TheTownLeadsNewcomersBackIntoTheStory()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        VisitTown(game);
        game.Step(() => TutorialMenu.TutorialActive, "lesson");
        var player = new Newcomer(game);
        player.PlayUntil(() => MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu is StoryMapMenu);
        Assert.True(game.Client.Member!.HasCompletedTutorial(Tutorials.Id.Followers));
        player.PlayUntil(() => game.Client.Member!.GetActiveHero()!.StoryQuestProgress!.StepIndex > 0);
        Assert.Equal([], player.Complaints);
    }

    /// <summary>For the first time.</summary>
    static TavernMenu VisitTown(PlayedGame game)
    {
        game.FrameTime = 1 / 20f;
        var hero = game.EnterHub().GetActiveHero()!.ResourceId;
        game.ReturnWith(new ChangeNavigate(hero, new ChangeIntSet("Level", 5)));
        // Followers come to meet those who come home.
        game.RestartClient();
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary).OnButtonShowTavern();
        return game.WaitForMenu<TavernMenu>(MenuSystem.LayerType.Primary);
    }

    /// <summary>Nothing points at a town that is out of sight, and nothing of it is lost.</summary>
    [Theory]
    [InlineData(0), InlineData(10), InlineData(17)]
    public async Task WhoHurriesBackIntoTheStoryHearsOfTheTownOnTheNextVisit(int frames)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var town = VisitTown(game);
        Pass(frames);
        Assert.False(TutorialMenu.TutorialActive);
        town.Send(MenuMessages.ShowStoryMap);
        var map = game.WaitForMenu<StoryMapMenu>(MenuSystem.LayerType.Primary);
        Pass(100);
        Assert.False(TutorialMenu.TutorialActive);
        map.SendBackButtonEvent();
        game.Step(
            () => MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu is TavernMenu or AnchorBase { InputBlocked: false }, "home");
        (MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu as AnchorBase)?.OnButtonShowTavern();
        game.Step(() => TutorialMenu.TutorialActive, "lesson");
        Assert.Empty(game.Errors);

        void Pass(int frames)
        {
            if (frames > 0) game.Step(() => --frames == 0, "some time");
        }
    }

    [Fact]
    public async Task WhoHasLostIsLedBackIntoTheStory()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.FrameTime = 1 / 20f;
        game.EnterHub();
        game.ReturnWith(new ChangeBitArrayFlagAdd(ResourceCache.AccountFlags, (int)AccountFlag.DisplayNavigationBar));
        game.WaitForHub().OnButtonGear();
        var gear = game.WaitForMenu<InventoryMenu>(MenuSystem.LayerType.Primary);
        game.Shell.LastBattleResult.Set(victory: false, BattleData.Type.Regular, battleId: 400005);
        gear.SendBackButtonEvent();
        game.Step(() => TutorialMenu.TutorialActive, "lesson");
        new Newcomer(game).PlayUntil(() => MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu is StoryMapMenu);
        game.Step(() => game.Client.Member!.HasCompletedTutorial(Tutorials.Id.FirstLoss), "end of the lesson");
    }

    async Task PlayAsync(uint luck, Func<Member, bool> isEnough)
    {
        await using var game = await PlayedGame.StartAsync(fixture, beginsWithPrologue: true);
        game.Server!.Random.seed(luck);
        StructureController.RNG.seed(luck);
        game.FrameTime = 1 / 20f;
        var player = new Newcomer(game);
        player.PlayUntil(() => StructureController.Inst?.NetClient?.Member is { } member && isEnough(member));
        Assert.True(game.Client.Member!.HasCollectedFreebie(0), "The gift at the door was left there.");
        Assert.True(player.Complaints.Count == 0, string.Join('\n', player.Complaints));
        Assert.True(game.Errors.Count == 0, string.Join('\n', game.Errors));
    }
}
