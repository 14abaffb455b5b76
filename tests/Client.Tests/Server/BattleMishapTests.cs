using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Server;

/// <summary>The story is played on while things go wrong: each battle goes on where it was, and pays what its results say, once.</summary>
public sealed class BattleMishapTests(ServerContentFixture fixture)
{
    [Fact]
    public Task ConnectionsMayBeCutInBattle() => CutAsync(15);

    [Fact(Explicit = true)]
    public Task ConnectionsMayBeCutThreeHundredTimes() => CutAsync(300);

    [Fact]
    public Task WindowsMayBeClosedInBattle() => CloseWindowsAsync(3);

    [Fact(Explicit = true)]
    public Task WindowsMayBeClosedFiftyTimes() => CloseWindowsAsync(50);

    [Fact]
    public async Task WhyABattleIsRefusedIsReadWithoutALoadingScreen()
    {
        const int battleOfLaterChapters = 400040;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        BattleStart.Begin(
            StructureController.Inst!.CurrentRoomController!,
            () => ((ClientRoom_Anchor)game.Client.PrimaryRoom!).Do_RealtimeInstanceStart(battleOfLaterChapters), _ => { },
            BattleLoadingMenu.InitData.CreateInitData(battleOfLaterChapters, -1, -1, BattleData.Type.Regular, ""));
        var message = game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay);
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Loading)!.CurrentMenu == null, "the loading screen's end");
        Assert.Same(message, MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenu);
        message.OnButtonConfirm();
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu is AnchorBase { InputBlocked: false }, "hub");
        Assert.Empty(game.Errors);
    }

    /// <summary>It was on its way when the battle began anew.</summary>
    [Fact]
    public async Task ThePauseOfABattleThatHasGoneDoesNotCome()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        var battle = BattleOnScreen.BeginStory(game);
        battle.Step(() => battle.IsOnTurn, "turn");
        var pause = new BattleGameCharacterSummaryMenu.InitData(
            battle.Controller.GameInstance, isPrologueBattle: false, battle.Controller);
        battle.Reopen();
        battle.Step(() => battle.IsOnTurn, "turn");
        var push = MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_BattleCharacterSummary, pause);
        game.Step(() => !push.IsRunning, "no pause");
        battle.Step(() => battle.IsOnTurn, "turn");
        Assert.Same(battle.Controller, MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task AFightThatCannotGoOnIsGivenUpInOneSentence()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var player = new AttentivePlayer(game);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        BattleOnScreen.BeginStory(game);
        for (var returns = 0; game.Shell.CurrentRoomController is not AnchorRoomController; returns++)
        {
            Assert.True(returns < 5 && player.Read.Count == 0);
            game.RestartClient();
            game.CloseTitle();
            player.Step(() => AttentivePlayer.IsFree, "the game");
        }
        Assert.Equal(["[BATTLE_GIVEN_UP]".Localize()], player.Read);
        game.RestartClient();
        game.CloseTitle();
        player.Step(() => AttentivePlayer.IsFree, "the hub again");
        Assert.Single(player.Read);
        Assert.Empty(game.Errors);
    }

    /// <summary>After a new start nothing lies below the fight.</summary>
    [Theory]
    [InlineData(BattleData.Type.Dungeon, BattleMode.None, typeof(DungeonMenu))]
    [InlineData(BattleData.Type.Dungeon, BattleMode.Challenge, typeof(ChallengesMenu))]
    [InlineData(BattleData.Type.Skirmish, BattleMode.None, typeof(SkirmishMenu))]
    [InlineData(BattleData.Type.Regular, BattleMode.SideQuest, typeof(TavernMenu))]
    [InlineData(BattleData.Type.Boss, BattleMode.KingdomDefense, typeof(KingdomLandingMenu))]
    public async Task WhoComesBackToAFightGoesOnWhereItWasChosen(BattleData.Type type, BattleMode mode, Type menu)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(new BattleData(DataManager<BattleData>.Get(400037)!) { BattleType = type }, level: 1,
            SampleHeroes.Create(1, 5), plan: new BattlePlan { Mode = mode });
        battle.Controller.Retreat();
        game.Step(() => menu.IsInstanceOfType(MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu), menu.Name);
        Assert.Empty(game.Errors);
    }

    /// <summary>It opens once more, and teaches what it was to teach.</summary>
    [Fact]
    public async Task WhoIsCutOffWhileAWonChestOpensSeesAfterwardsWhatWasInIt()
    {
        const Tutorials.Id lesson = Tutorials.Id.OpenChestLevelWeapon;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var teaching = GameVariables.Inst.Tutorial.BattleTriggeringTutorial.First(battle => battle.Value.TutorialId == lesson).Key;
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(teaching)!.CreateStoryBattle(), level: 1, SampleHeroes.Create(1, 5),
            plan: new BattlePlan { Mode = BattleMode.Story });
        game.Step(() =>
        {
            battle.DefeatEnemy();
            return battle.Controller.IsGameOver;
        }, "victory");
        battle.ReadResults();
        var member = game.Client.Member!;
        var opening = ((ClientRoom)game.Client.PrimaryRoom!)
            .Do_UnlockChest(member.Chests.Single().ResourceId, allowKeys: true, allowGems: false);
        game.Step(opening.GetComplete, "what was in it");

        battle.Reopen();
        battle.ReadResults();
        game.WaitForMenu<RewardListGameResultMenu>(MenuSystem.LayerType.Primary).SendBackButtonEvent();
        game.WaitForMenu<OpenChestMenu>(MenuSystem.LayerType.Primary).ButtonSkip();
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu is RewardListMenu, "its contents");
        var list = (RewardListMenu)MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu!;
        Assert.Equal(opening.Result.Select(static found => found.GetResourceHash()).Order(),
            list.PendingRewards.Select(static found => found.GetResourceHash()).Order());
        Assert.Equal(Tutorials.StepId.OpenChestLevelWeapon2, list.RunTutorial);
        Assert.Equal(member.Coin, game.Client.Member!.Coin);
        Assert.Empty(game.Errors);
    }

    /// <summary>Before the loading screen has come a press may lead to another room.</summary>
    [Fact]
    public async Task WhoeverGoesElsewhereAtOnceDoesNotFight()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        BattleStart.Begin(
            game.Shell.CurrentRoomController!,
            () => ((ClientRoom_Anchor)game.Client.PrimaryRoom!).Do_RealtimeInstanceStart(400000), _ => { },
            BattleLoadingMenu.InitData.CreateInitData(400000, -1, -1, BattleData.Type.Regular, ""));
        MenuSystem.Get(MenuSystem.LayerType.Primary)!.RequestRoomChange((int)RoomType.Shop, _ => { });
        game.Step(() => game.Shell.CurrentRoomController is ShopRoomController, "shop");
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Loading)!.CurrentMenu == null, "the loading screen's end");
        Assert.Empty(game.Errors);
    }

    Task CutAsync(int count)
    {
        var heard = -1;
        return PlayAsync(count, framesBetween: 30, game =>
        {
            // Whoever comes back again and again and hears nothing gives up.
            if (game.Client.LastAcceptSyncId == heard) return null;
            heard = game.Client.LastAcceptSyncId;
            game.Client.HaxKillSocket();
            return false;
        });
    }

    Task CloseWindowsAsync(int count) => PlayAsync(count, framesBetween: 150, game =>
    {
        game.RestartClient();
        game.CloseTitle();
        // Whoever never comes to move reads that the fight was given up.
        new AttentivePlayer(game).Step(() => game.Shell.CurrentRoomController is not (null or LoginRoomController), "the game");
        return true;
    });

    async Task PlayAsync(int count, int framesBetween, Func<PlayedGame, bool?> happen)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.Server!.Random.seed(3);
        game.FrameTime = 1 / 20f;
        var mishaps = new Mishaps(game, count, framesBetween, () => happen(game));
        mishaps.Begin();
        var player = new StoryOnScreen(game);
        player.PlayUntil(() => mishaps.Count >= count && player.IsBetweenBattles);
    }
}
