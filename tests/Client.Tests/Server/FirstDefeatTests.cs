using Ostrevan.Client.Tests.Battles;
using Ostrevan.Server.Battles;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>The first thorn pig teaches what signs are for: whoever lets it charge may lose, reads why, and then wins.</summary>
public sealed class FirstDefeatTests(ServerContentFixture fixture)
{
    const int TollBailiff = 400002, PartOfBailiff = 1, ThornPig = 400003, PartOfPig = 2;

    /// <summary>Luck moves the shares by some 6 points. When this fails, look at "./play --battle-report 100".</summary>
    [Fact]
    public void WhoThinksWinsAndTwoInThreeOfTheOthers()
    {
        PlayedFight[][] thought = Play(accounts: 36, think: true), any = Play(accounts: 72, think: false);
        Assert.InRange(thought.Select(fights => fights[0]).Won(), 0.88, 1);
        Assert.InRange(any.Select(fights => fights[0]).Won(), 0.5, 0.82);
        // Also for those who have learned nothing by it.
        Assert.InRange(any.Where(fights => fights.Length > 1).Select(fights => fights[1]).Won(), 0.5, 1);
    }

    PlayedFight[][] Play(int accounts, bool think) =>
        [.. StoryReport.Play(fixture.Content, accounts, think, last: ThornPig).Select(fights =>
            fights.Where(fight => fight.BattleId == ThornPig).ToArray())];

    [Fact]
    public async Task WhoLetsThePigChargeReadsWhyItWasLostAndTriesAgainForNothing()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = Lose(game, PartOfPig);
        var gems = game.Client.Member!.Gems;
        var result = battle.ReadOn();
        AssertTells(result, "PAWING");
        Assert.True(result.ContinueButton.IsCallToAction());
        game.Press("[RETRY?]");
        game.Step(() => !battle.Controller.Exists(), "way out");
        battle.Arrive();
        Assert.Equal((ThornPig, gems), (battle.Controller.GetCurrentBattleData!.Id, game.Client.Member.Gems));
        Assert.Empty(game.Errors);
    }

    /// <summary>Not only in the story.</summary>
    [Theory]
    [InlineData(BattleData.Type.Skirmish, BattleMode.None)]
    [InlineData(BattleData.Type.Dungeon, BattleMode.None)]
    [InlineData(BattleData.Type.Regular, BattleMode.Hunt)]
    public async Task WhoLosesElsewhereReadsWhatWouldHaveHelped(BattleData.Type type, BattleMode mode)
    {
        const int dungeon = 400037, levelOfFoes = 12, levelOfHero = 10;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(new BattleData(DataManager<BattleData>.Get(dungeon)!) { BattleType = type, MiniBossId = 0, BossId = 0 },
            levelOfFoes, SampleHeroes.Create(1, levelOfHero), plan: new BattlePlan { Mode = mode });
        LoseWithoutAMove(battle);
        AssertTells(game.WaitForMenu<DefeatMenu>(MenuSystem.LayerType.Primary), "FINALNOTICE");
        Assert.Empty(game.Errors);
    }

    static void AssertTells(VyrnMenu result, string sign) => Assert.Subset(
        result.Object.GetComponentsInChildren<Label>().Select(label => label.Text).ToHashSet(),
        new HashSet<string> { "[MISSED_SIGN]".Localize($"[STATUS_{sign}_NAME]".Localize()), $"[{sign}!_HEADER]".Localize() });

    [Fact]
    public async Task WhoWouldNotPayToGetUpTriesAgainAtOnce()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = Lose(game, PartOfBailiff);
        battle.ReadOn();
        game.Press("[RETRY?]");
        game.Step(() => !battle.Controller.Exists(), "way out");
        battle.Arrive();
        Assert.Equal(TollBailiff, battle.Controller.GetCurrentBattleData!.Id);
        game.Step(() =>
        {
            battle.DefeatEnemy();
            return battle.Controller.IsGameOver;
        }, "victory");
        // Or some later defeat would still lead to the lesson.
        game.Step(() => game.Client.Member!.HasCompletedTutorial(Tutorials.Id.FirstLoss), "end of the lesson");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoGoesHomeInsteadLearnsThereHowToGetBetter()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        Lose(game, PartOfPig).Leave();
        game.Step(() => TutorialMenu.TutorialActive, "lesson");
        Assert.Empty(game.Errors);
    }

    static BattleOnScreen Lose(PlayedGame game, int part)
    {
        var hero = game.EnterHub().GetActiveHero()!;
        var afterTalk = hero.StoryQuestProgress!.Update(700001, QuestData.GetProgressFlags(part, 0), null);
        game.ReturnWith(
            [.. Lessons.AllBut(Tutorials.Id.FirstLoss), new ChangeIntAdd("Gem", 1000), new ChangeNavigate(hero.ResourceId, afterTalk)]);
        StoryUtility.ContinueStoryForced(game.WaitForHub(), game.Client.Member!.GetActiveHero()!.StoryQuestProgress);
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        LoseWithoutAMove(battle);
        return battle;
    }

    /// <summary>Where one could pay to get up, nobody does.</summary>
    static void LoseWithoutAMove(BattleOnScreen battle)
    {
        while (!battle.Controller.IsGameOver)
        {
            battle.Step(() => battle.IsOnTurn || battle.Controller.IsGameOver
                || PlayedGame.Screen is RevivePlayerConfirmationMenu { InputBlocked: false }, "turn");
            if (PlayedGame.Screen is RevivePlayerConfirmationMenu offer) offer.CloseMenu();
            else if (!battle.Controller.IsGameOver) battle.Controller.ButtonEndTurn();
        }
    }
}
