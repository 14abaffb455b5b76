using Ostrevan.Client.Tests.Monkey;
using Ostrevan.Client.Tests.Presentation.Input;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>By keys and gamepad the first button of whatever comes up is chosen already, and a press may have been on its way to something
/// else.</summary>
public sealed class EarlyPressTests(ServerContentFixture fixture)
{
    const float FrameTime = 1 / 60f;
    const int Gems = 5000;

    static IEnumerable<ResourceChange> AllLessons => Enum.GetValues<Tutorials.Id>().Where(lesson => lesson >= 0)
        .Select(lesson => new ChangeBitArrayFlagAdd("CompletedTutorials", (int)lesson));

    /// <summary>The next press is meant for what can be seen by then, and so is one after a step from button to button.</summary>
    [Theory]
    [InlineData(InputType.Touch, 0.1)]
    [InlineData(InputType.Touch, 0.3)]
    [InlineData(InputType.Controller, 0.1)]
    [InlineData(InputType.Controller, 0.3)]
    public async Task ADoublePressBuysNothing(InputType device, double gap)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        MonkeyTests.GiveAccount(game, Beginning.Rich);
        game.ReturnWith([new ChangeIntSet("Gem", Gems), .. AllLessons]);
        game.WaitForHub();
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "PF_Menu_SelectHero");
        var heroes = game.WaitForMenu<SelectHeroMenu>(MenuSystem.LayerType.Primary);
        var player = new DevicePlayer(game, device);
        player.Wake();
        player.GoTo(heroes.Object.GetComponentsInChildren<Button>().First(button => game.Engine.Navigator.CanGoTo(button)
            && button.Object.GetComponentsInChildren<Label>().Any(label => label.Text.Contains("250", StringComparison.Ordinal))));
        player.Touch();
        Rest(game, gap);
        player.Touch();
        Rest(game, 0.5);
        Assert.IsType<NewHeroSlotMenu>(PlayedGame.Screen);
        Assert.Equal(Gems, game.Client.Member!.Gems);
        player.Touch();
        game.ConfirmPrice(250);
        game.Step(() => game.Client.Member!.Gems == Gems - 250, "room for a hero");
        Assert.Empty(game.Errors);
    }

    /// <summary>Players go on moving gems until they see that the hero has fallen.</summary>
    [Theory]
    [InlineData(InputType.Touch)]
    [InlineData(InputType.Controller)]
    public async Task NobodyGivesAFightUpUnread(InputType device)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var (battle, player) = FallInFight(game, device);
        for (var seen = 0.0; seen < 0.9 && !battle.Controller.IsGameOver;)
        {
            player.Touch();
            Rest(game, 0.3);
            if (PlayedGame.Screen is RevivePlayerConfirmationMenu) seen += 0.3;
        }
        var question = Assert.IsType<RevivePlayerConfirmationMenu>(PlayedGame.Screen);
        // Trying again costs nothing, and so the green button doesn't either.
        var green = Assert.Single(question.Object.GetComponentsInChildren<Button>(), button => button.IsCallToAction());
        Assert.Equal("[REVIVE_DECLINE]".Localize(), green.Object.GetComponentInChildren<Label>()!.Text);
        player.Wake();
        player.Use();
        // One more press would cost gems, and none has cost the fight.
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay);
        Assert.False(battle.Controller.IsGameOver);
        Assert.Empty(game.Errors);
    }

    /// <summary>Why it was lost stands there, and one press begins the same fight again.</summary>
    [Theory]
    [InlineData(InputType.Touch)]
    [InlineData(InputType.Controller)]
    public async Task NobodyTriesAgainWithoutHavingReadWhyTheyLost(InputType device)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var (_, player) = FallInFight(game, device);
        game.WaitForMenu<RevivePlayerConfirmationMenu>(MenuSystem.LayerType.Primary).CloseMenu();
        game.Step(() => PlayedGame.Screen is GameResultsContinueStoryMenu, "the way on");
        for (var i = 0; i < 3; i++)
        {
            player.Touch();
            Rest(game, 0.3);
        }
        Rest(game, 1);
        Assert.True(PlayedGame.Screen is GameResultsContinueStoryMenu { InputBlocked: false }, game.Describe());
        Assert.Empty(game.Errors);
    }

    /// <summary>It comes between two moves, and only once.</summary>
    [Theory]
    [InlineData(InputType.Touch)]
    [InlineData(InputType.Controller)]
    public async Task NobodyClosesALessonUnread(InputType device)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var (_, player) = BeginFight(game, device);
        TutorialMenu.ShowHighlightTutorial(Tutorials.StepId.PlayerBuff, [], default);
        game.Step(() => Lesson != null, "lesson");
        for (var i = 0; i < 2; i++)
        {
            player.Touch();
            Rest(game, 0.3);
        }
        Assert.True(Lesson is { CloseMenuCalled: false });
        Rest(game, 1);
        player.Touch();
        game.Step(() => Lesson == null, "end of the lesson");
        Assert.Empty(game.Errors);
    }

    /// <summary>As when a name is too short, and they go on without a look.</summary>
    [Fact]
    public async Task WhoeverWritesOnAnswersNothing()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForHub();
        var answers = new List<string>();
        MessageDialog.ShowMessage("Name", "Well?", resultsDelegate: _ =>
            MessageDialog.ShowMessage("Too short", "Well?", resultsDelegate: _ => answers.Add("read")));
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay);
        var player = new DevicePlayer(game, InputType.Touch);
        player.Wake();
        Rest(game, 1);
        player.Use();
        foreach (var key in new[] { Key.O, Key.L, Key.D, Key.Space, Key.O, Key.A, Key.K, Key.Enter }) player.Press(default, key);
        Rest(game, 1.5);
        Assert.Empty(answers);
        player.Press(default, Key.Space);
        game.Step(() => answers.Count > 0, "an answer");
        Assert.Empty(game.Errors);
    }

    /// <summary>Up to the player's turn.</summary>
    static (BattleOnScreen, DevicePlayer) FallInFight(PlayedGame game, InputType device)
    {
        var (battle, player) = BeginFight(game, device);
        battle.Happen(rules => new BattleActionKill(rules.PlayerCharacter.CharacterId, rules.EnemyCharacter.CharacterId, rules));
        battle.GoOnOnServer();
        return (battle, player);
    }

    static (BattleOnScreen, DevicePlayer) BeginFight(PlayedGame game, InputType device)
    {
        game.EnterHub();
        game.ReturnWith([new ChangeIntSet("Gem", Gems), .. AllLessons]);
        game.WaitForHub();
        var battle = BattleOnScreen.BeginStory(game);
        battle.Step(() => battle.IsOnTurn, "turn");
        var player = new DevicePlayer(game, device);
        player.Wake();
        return (battle, player);
    }

    static TutorialMenu? Lesson => MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu as TutorialMenu;

    static void Rest(PlayedGame game, double seconds)
    {
        game.FrameTime = FrameTime;
        var end = game.Engine.Clock.RealTime + seconds;
        game.Step(() => game.Engine.Clock.RealTime >= end, "rest");
    }
}
