using Ostrevan.Client.Tests.Features.Battles;
using Ostrevan.Server.Battles;
using Tabletop;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Players leave a battle while gems fall, blows land and the next enemy steps up.</summary>
public sealed class RetreatTests(ServerContentFixture fixture)
{
    const int Dungeon = 400037, LongestTurn = 900;

    static readonly ResourceChange[] allLessons = [.. Lessons.AllBut()];

    [Fact]
    public Task OneMayLeaveAtAnyMoment() => LeaveAsync(times: 6);

    [Fact(Explicit = true)]
    public Task OneMayLeaveAtTwoHundredMoments() => LeaveAsync(times: 200);

    /// <summary>The top bar can be used until the loading screen has come.</summary>
    [Fact]
    public async Task WhoeverHasOpenedTheHeroesOnTheWayToAFightStaysInIt()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        OpenDungeon(game, allLessons);
        SetOut(game);
        BeginPushChildMenu(LayerType.Popup, AssetAddressConstants.Menu_SelectHeroPopup);
        game.WaitForMenu<BattleGameController>(LayerType.Primary);
        game.Step(() => !LoadingScreenUtility.IsAnyLoadingScreenActive, "the loading screen's end");
        game.WaitForMenu<SelectHeroPopupMenu>(LayerType.Popup).ButtonCreateHeroManagement();
        game.Step(() => Get(LayerType.Popup)!.CurrentMenu == null, "the fight");
        Assert.False(game.Client.RoomChangePossiblyPending);
        Assert.IsType<BattleGameController>(Get(LayerType.Primary)!.CurrentMenu);
    }

    /// <summary>The pages of a lesson, an altar, the question whether to get up, and the word for how the fight has ended.</summary>
    [Fact]
    public async Task WhatComesOverAFightGoesWithIt()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        OpenDungeon(game, allLessons);
        var taught = EnterFirstTurn(game);
        var first = AskForRetreat(game, taught, isPaused: false)!;
        taught.Controller.Send(MenuMessages.ShowPages, new HowToPagedMenu.InitData(Tutorials.Id.CombinedBattle));
        game.WaitForMenu<HowToPagedMenu>(LayerType.Popup);
        first.OnButtonConfirm();
        AwaitHubAlone(game);
        Assert.False(Get(LayerType.Popup)!.HasMenuOfType<HowToPagedMenu>());

        foreach (var isPaused in new[] { false, true })
        {
            var battle = EnterFirstTurn(game);
            var question = AskForRetreat(game, battle, isPaused)!;
            Kill(battle, isHero: false);
            game.WaitForMenu<DungeonAltarMenu>(LayerType.Primary);
            question.OnButtonConfirm();
            AwaitHubAlone(game);
        }

        var lost = EnterFirstTurn(game);
        var last = AskForRetreat(game, lost, isPaused: false)!;
        Kill(lost, isHero: true);
        game.Step(() => Get(LayerType.Primary)!.LoadingNewMenu, "question whether to get up");
        last.OnButtonConfirm();
        AwaitHubAlone(game);

        // The fight ends in this moment, and the server takes its time to answer.
        var late = AskForRetreat(game, EnterFirstTurn(game), isPaused: false)!;
        game.Server!.Battles.Find(game.Client.Member!.MemberId)!.Host.End(isVictory: false);
        game.Server.Update();
        late.OnButtonConfirm();
        game.Distance = int.MaxValue;
        for (var frame = 0; frame < 300; frame++) game.Engine.Frame(1 / 60f);
        game.Distance = 1;
        AwaitHubAlone(game);

        // A blow was still on its way.
        lost.Controller.UI.BeginPlayDamageAmountEffects(
            [new PuzzleBattleDamageData { TotalDamage = 1, AppliedDamage = 1, Types = DamageType.Physical }],
            effectLocation: default, directionalStrength: 0, onHitAction: null, timeBetweenDamageNumbers: 0, ignorePooledEffects: true);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task TheAutomaticPlayerWaitsUntilThePlayerHasDecidedWhetherToLeave()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        OpenDungeon(game, allLessons);
        var battle = EnterFirstTurn(game);
        battle.Controller.ToggleEnableAutoPlay(isOn: true);
        var question = AskForRetreat(game, battle, isPaused: false)!;
        var turn = battle.Rules.TurnCount;
        for (var frame = 0; frame < LongestTurn; frame++) game.Engine.Frame(1 / 60f);
        Assert.Equal(turn, battle.Rules.TurnCount);
        question.OnButtonCancel();
        game.Step(() => battle.Rules.TurnCount > turn, "the automatic player's turn");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task OneMayLeaveInTheMiddleOfAMoveAgainstTheClock(bool isPaused)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.ReturnWith(allLessons);
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, SampleHeroes.Create(1, 20), GameplayType.Timer);
        battle.Step(() => battle.IsOnTurn, "turn");
        battle.TapMatch();
        game.Step(() => battle.Controller.IsMoveTimerRunning, "the clock runs");
        AskForRetreat(game, battle, isPaused)!.OnButtonConfirm();
        AwaitHubAlone(game);
        Assert.Empty(game.Errors);
    }

    /// <summary>It counts as lost, and the tasks ask for what is done in any battle.</summary>
    [Fact]
    public async Task WhatWasDoneCountsAlthoughOneLeaves()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        OpenDungeon(game, allLessons);
        var battle = EnterFirstTurn(game);
        var deeds = game.Server!.Battles.Find(game.Client.Member!.MemberId)!.Host.Notes.Deeds;
        // No task asks for power.
        while (deeds.GemsDestroyed[..(int)GemColor.ManaGemTypeCount].Sum() == 0) battle.MakeStep();
        var before = CountCleared();
        var enemy = battle.Rules.EnemyCharacter.CharacterProgress!.Id;
        Assert.False(game.Client.Member!.HasDefeatedEnemy(enemy));
        var question = AskForRetreat(game, battle, isPaused: false)!;
        Kill(battle, isHero: false);
        question.OnButtonConfirm();
        AwaitHubAlone(game);
        game.Step(() => CountCleared() > before, "tasks that go on");
        Assert.True(game.Client.Member!.HasDefeatedEnemy(enemy));
        game.AssertSameOnServer();
        Assert.Empty(game.Errors);

        int CountCleared() => game.Client.Member!.ActiveGoals.Values.SelectMany(tasks => tasks)
            .Where(task => task.GetTaskData()?.Type == TaskData.TYPE_DESTROY_GEMS).Sum(task => task.Count);
    }

    [Fact]
    public async Task WhoLooksForGemsToGetUpStaysInTheFight()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        OpenDungeon(game, [.. allLessons, new ChangeIntRemove("Gem", -game.Client.Member!.Gems)]);
        Kill(EnterFirstTurn(game), isHero: true);
        game.WaitForMenu<RevivePlayerConfirmationMenu>(LayerType.Primary).ButtonAcceptReviveCost();
        var gems = game.WaitForMenu<ShopItemListUpsellMenu>(LayerType.Primary);
        var price = GameVariables.Inst.SinglePlayerReviveCost["Gem"].Localize();
        Assert.Equal(
            "[SHOP_GEMS_REQUIRED_REVIVE]".Localize(price, TextUtility.ColorToHex("Label_Text")), gems.ShopContextText.Text);
        // Its arrow is the only way.
        Assert.IsType<SystemBarMenuCurrency>(game.WaitForMenu<SystemBarMenu>(LayerType.Utility)).SendBackButtonEvent();
        game.WaitForMenu<RevivePlayerConfirmationMenu>(LayerType.Primary);
    }

    /// <summary>The fight is over, so the bar above its rewards leads anywhere. After that one comes out where others do.</summary>
    /// <param name="begun">Where the fight was begun.</param>
    /// <param name="comesBack">The player has closed the window in the middle, and nothing lies below the fight any more.</param>
    [Theory]
    [InlineData(typeof(AnchorBase), false, typeof(GameResultsContinueStoryMenu))]
    [InlineData(typeof(AnchorBase), true, typeof(GameResultsContinueStoryMenu))]
    [InlineData(typeof(SkirmishMenu), false, typeof(SkirmishMenu))]
    [InlineData(typeof(SkirmishMenu), true, typeof(AnchorBase))]
    [InlineData(typeof(AdventureMapMenu), false, typeof(AdventureMapMenu))]
    [InlineData(typeof(AdventureMapMenu), true, typeof(AnchorBase))]
    public async Task WhoReadsTheirMailBeforeTheRewardsComesBackToThem(Type begun, bool comesBack, Type end)
    {
        await using var game = await (begun == typeof(AnchorBase) ? BeginDungeonAsync()
            : begun == typeof(SkirmishMenu) ? BeginSkirmishAsync() : PlayedAdventureTests.BeginFirstFightAsync(fixture));
        Win(game, comesBack).ReadMail();
        PressOnTo(game, end);
        if (Get(LayerType.Primary)!.CurrentMenu is GameResultsContinueStoryMenu story)
        {
            story.OnButtonContinueStory();
            PressOnTo(game, typeof(ConversationMenu));
        }
        Assert.DoesNotContain(Get(LayerType.Primary)!.CurrentMenus, menu => menu is BattleGameController or GameResultMenu);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoFightsAgainBeforeTheRewardsComesBackToThem()
    {
        await using var game = await BeginSkirmishAsync();
        Win(game);
        var rewards = Get(LayerType.Primary)!.CurrentMenu;
        ChooseSkirmish(game);
        game.Step(() => Get(LayerType.Primary)!.CurrentMenu is BattleGameController, "another fight");
        game.Step(() => AudioManager.IsPlaying("MUS_Battle_Play"), "its music");
        Win(game);
        PressOnTo(game, typeof(SkirmishMenu));
        Get(LayerType.Primary)!.CurrentMenu!.CloseMenu();
        Assert.Same(rewards, game.WaitForMenu<RewardListGameResultMenu>(LayerType.Primary));
    }

    static BattleOnScreen Win(PlayedGame game, bool comesBack = false)
    {
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        battle.Step(() => battle.IsOnTurn, "turn");
        if (comesBack) battle.Reopen();
        game.Server!.Battles.Find(game.Client.Member!.MemberId)!.Host.End(isVictory: true);
        battle.ReadResults();
        return battle;
    }

    static void PressOnTo(PlayedGame game, Type screen) => game.Step(() =>
    {
        var menu = Get(LayerType.Primary)!.CurrentMenu;
        Lessons.PassRewards(menu);
        return menu is { InputBlocked: false } && menu.GetType() == screen;
    }, screen.Name);

    async Task<PlayedGame> BeginSkirmishAsync()
    {
        var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.ReturnWith([.. allLessons, .. ChapterBattleTests.ReachSecondChapter(member),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.BattlesUnlocked)]);
        game.WaitForHub();
        ChooseSkirmish(game);
        return game;
    }

    static void ChooseSkirmish(PlayedGame game)
    {
        BeginOpenMenu(LayerType.Primary, AssetAddressConstants.Menu_Skirmish);
        game.WaitForMenu<SkirmishMenu>(LayerType.Primary).StartBattleButton.Click();
    }

    async Task<PlayedGame> BeginDungeonAsync()
    {
        var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        OpenDungeon(game, allLessons);
        SetOut(game);
        return game;
    }

    async Task LeaveAsync(int times)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        OpenDungeon(game);
        var random = new Random(times);
        for (var seed = 1; seed <= times; seed++)
        {
            var battle = Enter(game, (uint)seed);
            for (var steps = random.Next(6); steps > 0; steps--) battle.MakeStep();
            if (battle.IsOnTurn && random.Next(4) > 0) battle.Controller.UI.EndTurnButton.Clicked!();
            var frames = random.Next(LongestTurn);
            battle.Step(() => frames-- <= 0 || battle.Controller.IsGameOver);
            Retreat(game, battle, random);
            Assert.True(game.Errors.Count == 0, $"{seed}: {string.Join('\n', game.Errors)}");
        }
    }

    static void Retreat(PlayedGame game, BattleOnScreen battle, Random random)
    {
        if (battle.Controller.IsGameOver || Get(LayerType.Primary)!.CurrentMenu != battle.Controller) return;
        if (AskForRetreat(game, battle, isPaused: random.Next(2) > 0) is not { } question) return;
        question.OnButtonConfirm();
        AwaitHubAlone(game);
    }

    static void OpenDungeon(PlayedGame game, params ResourceChange[] changes)
    {
        var hero = game.Client.Member!.GetActiveHero()!;
        var chapter = DataManager<ChapterQuestData>.Inst!.AllData!.First(chapter => chapter.GetPartIndexForStepId(Dungeon) >= 0);
        var part = chapter.GetPartIndexForStepId(Dungeon);
        var talkBefore = Array.IndexOf(chapter.GetPart(part)!.Steps!, Dungeon) - 1;
        game.ReturnWith([.. changes, new ChangeNavigate(
            hero.ResourceId, hero.StoryQuestProgress!.Update(chapter.Id, QuestData.GetProgressFlags(part, talkBefore), null))]);
    }

    static BattleOnScreen Enter(PlayedGame game, uint seed)
    {
        var battle = new BattleOnScreen(game, seed);
        SetOut(game);
        battle.Arrive();
        return battle;
    }

    static void SetOut(PlayedGame game)
    {
        game.WaitForHub();
        BattleStart.Begin(
            game.Shell.CurrentRoomController!, () => ((ClientRoom_Anchor)game.Client.PrimaryRoom!).Do_RealtimeInstanceStart(Dungeon),
            _ => { }, BattleLoadingMenu.InitData.CreateInitData(Dungeon, -1, -1, BattleData.Type.Dungeon, ""));
    }

    static BattleOnScreen EnterFirstTurn(PlayedGame game)
    {
        var battle = Enter(game, seed: 1);
        battle.Step(() => battle.IsOnTurn, "turn");
        return battle;
    }

    static void Kill(BattleOnScreen battle, bool isHero)
    {
        battle.Happen(rules =>
        {
            var hero = rules.PlayerCharacter.CharacterId;
            var enemy = rules.EnemyCharacter.CharacterId;
            return isHero ? new BattleActionKill(hero, enemy, rules) : new BattleActionKill(enemy, hero, rules);
        });
        battle.GoOnOnServer();
    }

    /// <summary>None when the fight is over before, or asks something itself.</summary>
    static MessageDialog? AskForRetreat(PlayedGame game, BattleOnScreen battle, bool isPaused)
    {
        if (isPaused)
        {
            battle.Controller.OnControllerEvent(VyrnMenu.ControllerEvent_Start, null);
            game.Step(() => battle.Controller.IsGameOver || IsCovered(), "pause");
            (Get(LayerType.Primary)!.CurrentMenu as BattleGameCharacterSummaryMenu)?.ButtonRetreat();
        }
        else battle.Controller.SendBackButtonEvent();
        game.Step(() => battle.Controller.IsGameOver || FindQuestion() != null
            || IsCovered() && Get(LayerType.Primary)!.CurrentMenu is not BattleGameCharacterSummaryMenu, "question");
        return battle.Controller.IsGameOver ? null : FindQuestion();

        bool IsCovered() => Get(LayerType.Primary)!.CurrentMenu is { InputBlocked: false } menu && menu != battle.Controller;

        static MessageDialog? FindQuestion() =>
            Get(LayerType.Overlay)?.CurrentMenu is MessageDialog { InputBlocked: false } question ? question : null;
    }

    /// <summary>Nothing of the fight lies over it. From dungeons the way leads through the hub back to their own menu.</summary>
    static void AwaitHubAlone(PlayedGame game)
    {
        var menus = Get(LayerType.Primary)!;
        game.Step(() => game.Shell is
            { CurrentRoomController: AnchorRoomController or QuestsRoomController, BlockInputCount: 0, SyncCount: 0 }, "hub");
        Assert.DoesNotContain(
            menus.CurrentMenus, menu => menu is BattleGameController or DungeonAltarMenu or RevivePlayerConfirmationMenu or GameResultMenu);
    }
}
