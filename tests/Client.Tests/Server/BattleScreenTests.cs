using System.Numerics;
using Ostrevan.Client.Tests.Features.Conversations;
using Ostrevan.Server.Battles;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Battles played on the screen, against the server.</summary>
public sealed class BattleScreenTests(ServerContentFixture fixture)
{
    const int FirstTalk = 800003, FirstBattle = 400000, Dungeon = 400037, WithHugeBoss = 400011, CinderRain = 200018, DawnShift = 200017;

    [Fact]
    public async Task ABattleLeadsFromTheHubThroughTheBoardAndBack()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        game.Server!.Random.seed(3);
        // There is room for some of the coins only.
        foreach (var side in new[] { game.Client.Member!, game.Server.Sessions.Single(session => session.Member != null).Member! })
            side.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("Coin", side.GetCoinCap() - 5)));
        var ofBattles = HangLamp(ShadowToggleUtility.GeneralArea.Battle);
        var ofMenus = HangLamp(ShadowToggleUtility.GeneralArea.AnchorMenu);
        game.Step(() => (ofBattles.Shadows, ofMenus.Shadows) == (ShadowKind.None, ShadowKind.Soft), "shadows in the hub");
        StoryHandler.EndTalk(new ConversationMenu.ConversationCompleteData([], FirstTalk, 1, Skipped: false));

        var battle = new BattleOnScreen(game);
        battle.Arrive();
        Assert.Equal(FirstBattle, battle.Controller.GetCurrentBattleData!.Id);
        Assert.Equal((ShadowKind.Soft, ShadowKind.None), (ofBattles.Shadows, ofMenus.Shadows));
        Assert.Same(battle.Controller.UI3DRawImage.Texture, GameManager.GetRenderTexture(ClientConstants.RenderSpace.UI3D));
        MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Primary, "PuzzleBattleGame/PF_Menu_RevivePlayerConfirmation",
            new RevivePlayerConfirmationMenu.InitData(_ => { }));
        game.WaitForMenu<RevivePlayerConfirmationMenu>(MenuSystem.LayerType.Primary).CloseMenu();
        game.WaitForMenu<BattleGameController>(MenuSystem.LayerType.Primary);
        Assert.IsType<ClientRoom_Instance>(game.Client.PrimaryRoom, exactMatch: false);
        battle.PlayToEnd();
        Assert.True(battle.Controller.GameVictory);
        Leave(game, battle);
    }

    static Light HangLamp(ShadowToggleUtility.GeneralArea area)
    {
        var light = new Light();
        Engine.Current.Scenes.Keep(new SceneObject("Lamp") { light, new ShadowToggleUtility { EnableShadowsIn = area } }.Awaken());
        return light;
    }

    /// <summary>Each enemy leaves its share, the last one too.</summary>
    [Fact]
    public async Task AChestThatIsWonHasAllItsStars()
    {
        const int twoEnemies = 400009;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(twoEnemies)!, level: 5, SampleHeroes.Create(1, 10));
        game.Server!.Battles.Find(game.Client.Member!.MemberId)!.Host.Notes.ChestTier = 3;
        var stars = battle.Controller.UI.ChestStars;
        battle.DefeatEnemy();
        battle.Step(() => stars.ShownStars == 2, "half of the stars");
        battle.Step(() => battle.IsOnTurn, "the second enemy");
        battle.DefeatEnemy();
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Primary)!.HasMenuOfType<GameResultMenu>(), "the result");
        Assert.Equal(4, stars.ShownStars);
        Assert.Empty(game.Errors);
    }

    /// <summary>And may look again while it goes on.</summary>
    [Fact]
    public async Task WhoFearsSpidersFightsSomebodyElse()
    {
        const int ball = 400042, seamstress = 100033;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        Fear(1);
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(
            new BattleData(DataManager<BattleData>.Get(ball)!) { EnemyIds = [seamstress] }, level: 20, SampleHeroes.Create(1, 20));
        Assert.Equal("PF_Arachnophobia(Clone)", battle.Controller.EnemyMeshSwapper!.ActiveModel!.Name);
        var enemy = battle.Rules.EnemyCharacter.CharacterId;
        battle.Happen(rules => new BattleActionCauseStatusEffect(enemy, "Weak", -1, enemy, 1, rules, ElementType.None, canCleanse: false));
        game.Step(() => IsMarked(battle.Controller.EnemyMeshSwapper.ReplacementModel!), "mark");
        Fear(0);
        game.Step(() => battle.Controller.EnemyMeshSwapper.ActiveModel!.Name == "PF_Spider(Clone)", "the other figure");
        game.Step(() => IsMarked(battle.Controller.EnemyMeshSwapper.CharacterModel!), "its mark");
        Assert.True(battle.Controller.UI.GetCharacterPortrait(enemy)!.PortraitImage.IsSetAddress(
            AssetAddressUtility.EnemyBattlePortrait(DataManager<CharacterData>.Get(seamstress)!.FileBase)));
        Fear(1);
        game.Step(() => IsMarked(battle.Controller.EnemyMeshSwapper.ReplacementModel!), "the first mark again");
        Assert.Equal(2, battle.Controller.EnemyMeshSwapper.ActiveModel!.GetComponentsInChildren<CharacterCameraTarget>().Count);

        battle.Controller.OnControllerEvent(VyrnMenu.ControllerEvent_Start, null);
        var sheet = game.WaitForMenu<BattleGameCharacterSummaryMenu>(MenuSystem.LayerType.Primary);
        Fear(0);
        var spider = AssetAddressUtility.EnemyPortrait(DataManager<CharacterData>.Get(seamstress)!.FileBase);
        game.Step(
            () => sheet.EnemySummary.Object.GetComponentsInChildren<TWImage>().Any(picture => picture.IsSetAddress(spider)), "its picture");
        Assert.Empty(game.Errors);

        static bool IsMarked(SceneObject figure) => figure.GetComponentInChildren<StatusEffectObject>(includeInactive: true) != null;

        void Fear(int level) => game.Step(
            ((ClientRoom)game.Client.PrimaryRoom!).Do_Generic_ChangePhobiaSetting(PhobiaType.Arachnophobia, level).GetComplete);
    }

    [Fact]
    public async Task TheStoryGoesOnByPressingOn()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary).FavouriteBattleButton.OnButtonSelected();
        game.WaitForMenu<StoryMapMenu>(MenuSystem.LayerType.Primary).OnButtonContinueStory();
        new HeldConversation(game).HoldToEnd();
        game.Server!.Random.seed(3);
        var first = new BattleOnScreen(game);
        first.Arrive();
        first.PlayToEnd();
        first.GoOn();
        // What was in the first chest.
        Assert.Contains(game.Client.Member!.Items, item => item.ItemId == GameVariables.Inst.Tutorial.EquipArmorTutorialItemId);

        var second = new BattleOnScreen(game);
        game.Step(() => !first.Controller.Exists(), "leaving");
        if (game.Shell.CurrentRoomController is AnchorRoomController) new HeldConversation(game).HoldToEnd();
        second.Arrive();
        Assert.NotEqual(first.Controller.GetCurrentBattleData!.Id, second.Controller.GetCurrentBattleData!.Id);

        // A defeat gives nothing, and leads home.
        game.Server.Battles.Find(game.Client.Member.MemberId)!.Host.End(isVictory: false);
        game.Step(() => second.Controller.IsGameOver, "defeat");
        Leave(game, second);
    }

    [Fact]
    public async Task WhoHasNoRoomForWhatIsWonIsLedToTheVault()
    {
        const int firstId = 100_000;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.ReturnWith(Enumerable.Range(firstId, 2 * GameVariables.Inst.BaseSpellSlotCap).Select(id => new ChangeObjectAdd(
            "Spell", [new ChangeIntSet("SpellId", SpellData.BASE_SPELL_ID), new ChangeIntSet("Level", 1)]) { ResourceId = id }));
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary).FavouriteBattleButton.OnButtonSelected();
        game.WaitForMenu<StoryMapMenu>(MenuSystem.LayerType.Primary).OnButtonContinueStory();
        new HeldConversation(game).HoldToEnd();
        Assert.Equal("[ERROR_VAULT_OVERFLOW_TITLE]".Localize(), game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).Title.Text);
        game.Press("[TAKE_ME_THERE_HEADER]");
        Assert.Equal(InventoryMenu.DisplayModeType.Spell, game.WaitForMenu<InventoryMenu>(MenuSystem.LayerType.Primary).DisplayMode);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task ADungeonIsPlayedWithAltarsAimedSpellsAndAnotherWindow()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var account = game.Server!.Sessions.Single(session => session.Member != null).Member!;
        var goal = account.GetTaskByTaskId("Goals_Battle_Wins_1")!;
        account.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(goal.ResourceId, new ChangeIntSet("Count", 9))));
        game.Server.Accounts.Save(account);
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 20, HeroWith(level: 20, CinderRain));
        for (var i = 0; i < 6; i++) battle.MakeStep();
        var hero = battle.Rules.PlayerCharacter.CharacterId;
        battle.Happen(rules =>
            new BattleActionCauseStatusEffect(hero, "Guarded", -1, hero, 1, rules, ElementType.None, canCleanse: false));
        battle.Step(() => battle.Rules.PlayerCharacter.HasStatusEffect("Guarded"));
        var before = BattleState.Of(battle.Controller.GameInstance);

        battle.Reopen();
        Assert.Equal(before, BattleState.Of(battle.Controller.GameInstance));
        battle.PlayToEnd();
        Assert.True(battle.Controller.GameVictory);
        Assert.Superset(new HashSet<string> { "altar", "aimed spell", "swap" }, battle.Seen);
        Leave(game, battle);
        Assert.True(game.Client.Member!.GetTaskByTaskId("Goals_Battle_Wins_1")!.IsReadyToCollect);
    }

    [Fact]
    public async Task WhoComesBackToAFallenHeroHasNothingToUndo()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = ReachTurnWithoutLessons(game);
        battle.Happen(rules => new BattleActionKill(rules.PlayerCharacter.CharacterId, rules.EnemyCharacter.CharacterId, rules));
        battle.GoOnOnServer();
        game.WaitForMenu<RevivePlayerConfirmationMenu>(MenuSystem.LayerType.Primary);
        battle.Reopen();
        game.WaitForMenu<RevivePlayerConfirmationMenu>(MenuSystem.LayerType.Primary);
        Assert.False(battle.Controller.UndoButton!.Interactable);
    }

    [Fact]
    public async Task WhoComesBackToTheResultsFindsNoTrayBehindThem()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForHub();
        var battle = BattleOnScreen.BeginStory(game);
        Assert.NotEmpty(Finding.FindAll<GemTray>());
        game.Step(() =>
        {
            battle.DefeatEnemy();
            return battle.Controller.IsGameOver;
        }, "victory");
        battle.ReadResults();
        game.RestartClient();
        game.CloseTitle();
        game.Step(() =>
        {
            Assert.Empty(Finding.FindAll<GemTray>());
            return PlayedGame.Screen is GameResultMenu;
        }, "the results again");
    }

    [Fact]
    public async Task WhoHasLostBeforeChoosesWhatToReadAboutIt()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = ReachTurnWithoutLessons(game);
        battle.Happen(rules => new BattleActionKill(rules.PlayerCharacter.CharacterId, rules.EnemyCharacter.CharacterId, rules));
        battle.GoOnOnServer();
        game.WaitForMenu<RevivePlayerConfirmationMenu>(MenuSystem.LayerType.Primary).CloseMenu();
        var defeat = game.WaitForMenu<DefeatMenu>(MenuSystem.LayerType.Primary);
        game.Press("[HELP]");
        var guide = game.WaitForMenu<AdventurersGuideMenu>(MenuSystem.LayerType.Primary);
        Assert.Equal(Tutorials.Group.Invalid, guide.CurrentGroup);
        guide.CloseMenu();
        game.Step(() => PlayedGame.Screen == defeat && !defeat.InputBlocked, "the result again");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task ADungeonsGuardIsAnnouncedAsItsBossIs()
    {
        var dungeon = DataManager<BattleData>.Get(Dungeon)!;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(dungeon, level: 1, SampleHeroes.Create(1, 5));
        HashSet<string> announced = [];
        while (!battle.Controller.IsGameOver)
        {
            battle.MakeStep();
            var banner = battle.Controller.UI.DungeonBanner.Object.GetComponentsInChildren<Label>(includeInactive: true);
            announced.UnionWith(banner.Select(label => label.Text));
            battle.DefeatEnemy();
        }
        Assert.All([dungeon.MiniBossId, dungeon.BossId], id =>
            Assert.Contains(LocalizationCodesUtility.GetCharacterName(id).Localize().ToUpperInvariant(), announced));
    }

    [Fact]
    public async Task AHeroWhoFallsGetsUpOnceAndThenLoses()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var account = game.Server!.Sessions.Single(session => session.Member != null).Member!;
        account.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntAdd("Gem", 100)));
        game.Server.Accounts.Save(account);
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 30, HeroWith(level: 1));
        battle.PlayToEnd();
        Assert.False(battle.Controller.GameVictory);
        Assert.Contains("revive", battle.Seen);
        // What was paid for it is lost.
        Assert.Equal("[DEFEAT_COST_REVIVE]", DefeatCost.Tell((ClientRoom_Instance)game.Client.PrimaryRoom!, trophies: null));
        Leave(game, battle);
    }

    /// <summary>A fight that is covered stands still, and brings nobody.</summary>
    [Fact]
    public async Task WhoBeginsToTalkAsAnEnemyFallsCanLeaveTheChat()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(
            new BattleData(DataManager<BattleData>.Get(FirstBattle)!) { EnemyIds = [100033, 100033] }, level: 20, HeroWith(level: 20));
        battle.MakeStep();
        game.Step(() => !Lessons.Follow() && battle.IsOnTurn, "turn");
        battle.Controller.SendMenuControllerEvent(VyrnMenu.MenuEvent_ShowChatBattleMenu);
        battle.StrikeEnemyDown();
        var chat = game.WaitForMenu<ChatMenu>(MenuSystem.LayerType.Primary);
        game.Step(() => game.Shell.SyncCount == 0, "way back");
        chat.CloseMenu();
        battle.GoOnOnServer();
        battle.MakeStep();
        Assert.Empty(game.Errors);
    }

    /// <summary>Its spell has destroyed gems, and thorns have answered.</summary>
    [Fact]
    public async Task WhoFallsInItsOwnTurnLeavesNoGemsToTheHero()
    {
        const int LampSoldier = 100022;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(
            new BattleData(DataManager<BattleData>.Get(FirstBattle)!) { EnemyIds = [LampSoldier, LampSoldier] }, level: 20,
            HeroWith(level: 20));
        battle.Step(() => battle.IsOnTurn, "the player's turn");
        var hero = battle.Rules.PlayerCharacter.CharacterId;
        var enemy = battle.Rules.EnemyCharacter.CharacterId;
        battle.Change(static rules => rules.EnemyCharacter.Resistance.Current = 0);
        battle.Happen(rules => new BattleActionCauseStatusEffect(hero, "Thorns", 9, hero, 1, rules, ElementType.None, canCleanse: true));
        battle.Happen(rules => new BattleActionGiveSpellsMana(enemy, [0], [999], rules));
        battle.Happen(rules => new BattleActionSetCharacterLife(enemy, 1, rules));
        battle.Controller.DoNetworkedAction(new PuzzleBoardActionEndTurn(hero, battle.Rules.PuzzleBoard));
        game.Step(() =>
        {
            Lessons.Follow();
            return battle.Rules.EnemyCharacter.CharacterId != enemy && battle.Controller is
                { HasPendingAction: false, Busy: false, CurrentState: BaseGameState.PlayerInput }
                && battle.Controller.GamePuzzleBoard.HasBoardSettled(ignoreAreGemsMoving: false);
        }, "the next enemy");
        battle.AssertTruth();
        Assert.Equal((1, 0), (battle.Rules.EnemyKillCount, battle.Rules.GetStagedGemCounts().Sum()));
        battle.MakeStep();
    }

    /// <summary>Its word would stand in the air while the view is on the fallen one.</summary>
    [Fact]
    public async Task WhatTheNextEnemyWakesIsCalledWhenTheHeroIsSeenAgain()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        var hero = HeroWith(level: 20);
        hero.Items![(int)EquipSlotType.Shield]!.AbilityLuaAddress = "Warding";
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, hero);
        battle.Step(() => battle.IsOnTurn, "the player's turn");
        var words = battle.Controller.UI.LastActiveTextEffects;
        game.Step(() => words.Count == 0, "silence");
        var enemy = battle.Rules.EnemyCharacter;
        var (isCalled, isEarly) = (false, false);
        battle.DefeatEnemy();
        battle.Step(() =>
        {
            isCalled |= words.Count > 0;
            isEarly |= words.Count > 0 && !battle.Controller.Show.IsFree(Part.Table);
            return battle.Rules.EnemyCharacter != enemy && battle.IsOnTurn;
        }, "the next enemy");
        Assert.Equal((true, false), (isCalled, isEarly));
    }

    /// <summary>Whoever is huge is seen from elsewhere.</summary>
    [Fact]
    public async Task InAnUprightWindowTheTrayIsInItsNewPlaceBeforeTheGemsComeBack()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(WithHugeBoss)!, level: 20, HeroWith(level: 20));
        battle.Step(() => battle.IsOnTurn, "the player's turn");
        game.Engine.Screen.Resize(720, 1280);
        battle.DefeatEnemy();
        game.Step(() => battle.Controller.BoardCanvasController.Alpha == 0, "the empty tray");
        game.Step(() => battle.Controller.BoardCanvasController.Alpha > 0, "the gems");
        Assert.True(battle.Controller.IsEpicBattle);
        var gems = battle.Controller.UI3DRawImage.Rectangle!;
        var tray = battle.Controller.Stage.Object.GetComponentInChildren<GemTray>()!.Transform;
        var corner = new Vector3(battle.Rules.PuzzleBoard.BoardWidth, battle.Rules.PuzzleBoard.BoardHeight, 0) / 2;
        var seen = GameManager.BaseCamera!.GetComponent<Camera>()!.WorldToScreen(tray.ToWorldPoint(corner));
        Assert.Equal(gems.ToWorldPoint(new Vector3(gems.Rect.Max, 0)).X, seen.X, 2f);
    }

    /// <summary>The board lies in the menu meanwhile, and comes back.</summary>
    [Fact]
    public async Task APressOnTheEnemyMarksTheGemsThatFeedIt()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 20));
        game.Step(() => battle.IsOnTurn);
        var board = battle.Controller.GetPuzzleBoardImageObject().Transform;
        var home = board.Parent;
        var order = board.SiblingIndex;
        var place = board.Position;

        battle.Controller.UI.EnemyHealthDisplay.PanelButton.Clicked!();
        var overlay = game.WaitForMenu<EnemyBattleOverlayMenu>(MenuSystem.LayerType.Primary);
        var food = battle.Rules.EnemyCharacter.CharacterProgress!.Spells!.Select(spell => (int)spell.SpellData!.ManaSource).ToHashSet();
        Assert.Equal(battle.Controller.GetBoardGems()!.Cast<PuzzleGem>().Count(gem => food.Contains((int)gem.Color)), overlay.MarkedGems);
        Assert.True(board.Object.GetComponentInParent<EnemyBattleOverlayMenu>() == overlay
            && Vector3.Distance(place, board.Position) < 0.1f);

        overlay.CloseMenu();
        game.Step(() => board.Parent == home);
        Assert.Equal((order, true), (board.SiblingIndex, Vector3.Distance(place, board.Position) < 0.1f));

        battle.Controller.UI.EnemyHealthDisplay.FaceButton.Clicked!();
        game.WaitForMenu<CharacterPreviewDetailedMenu>(MenuSystem.LayerType.Popup).CloseMenu();
        battle.MakeStep();
    }

    [Fact]
    public async Task NobodyIsToldToTakeTheGemsOfAnEnemyThatKnowsNoSpellYet()
    {
        const int coinCounter = 400004;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(coinCounter)!, level: 2, HeroWith(level: 2));
        battle.Step(() => battle.IsOnTurn, "turn");

        battle.Controller.UI.EnemyHealthDisplay.PanelButton.Click();
        var overlay = game.WaitForMenu<EnemyBattleOverlayMenu>(MenuSystem.LayerType.Primary);
        Assert.Equal(0, overlay.MarkedGems);
        var texts = overlay.Object.GetComponentsInChildren<Label>().Select(label => label.Text);
        Assert.DoesNotContain("[ENEMY_GEMS_HELP]".Localize(), texts);
    }

    /// <summary>A spell that turns purple gems red is still on its way.</summary>
    [Fact]
    public async Task TheGemsOfAnEnemyAreMarkedAsASpellLeavesThem()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 20, DawnShift));
        battle.Step(() => battle.IsOnTurn, "turn");
        battle.Happen(rules => new BattleActionGiveSpellsMana(rules.PlayerCharacter.CharacterId, [0], [999], rules));
        battle.Step(() => battle.IsOnTurn, "mana");
        battle.Rules.EnemyCharacter.CharacterProgress!.Spells = HeroWith(level: 1, CinderRain).Spells;

        var before = Count(GemColor.Red);
        battle.Controller.UI.SpellUIs[0].Button.Click();
        battle.Controller.UI.EnemyHealthDisplay.PanelButton.Click();
        var overlay = game.WaitForMenu<EnemyBattleOverlayMenu>(MenuSystem.LayerType.Primary);
        game.Step(() => Count(GemColor.Purple) == 0, "the spell");
        game.Step(() => overlay.MarkedGems == Count(GemColor.Red), "marks on all of them");
        Assert.True(Count(GemColor.Red) > before);

        int Count(GemColor color) => battle.Controller.GetBoardGems()!.Cast<PuzzleGem>().Count(gem => gem.Color == color);
    }

    /// <summary>The altars come next.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task NothingIsToldOfTheGemsOfAnEnemyThatHasFallen(bool isAskedLate)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 20));
        battle.Step(() => battle.IsOnTurn, "turn");
        battle.Happen(rules => new BattleActionGiveSpellsMana(rules.PlayerCharacter.CharacterId, [0], [999], rules));
        battle.Happen(rules => new BattleActionSetCharacterLife(rules.EnemyCharacter.CharacterId, 1, rules));
        battle.Step(() => battle.IsOnTurn, "mana");

        var enemy = battle.Rules.EnemyCharacter;
        battle.Controller.UI.SpellUIs[0].Button.Click();
        if (isAskedLate) game.Step(() => enemy.IsDead, "the fall");
        battle.Controller.UI.EnemyHealthDisplay.PanelButton.Click();
        var menus = MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenus;
        // On a busy machine the enemy falls before the card can be used.
        if (!isAskedLate) game.Step(() => menus.Exists(menu => menu is EnemyBattleOverlayMenu), "the card");
        game.WaitForMenu<DungeonAltarMenu>(MenuSystem.LayerType.Primary);
        Assert.DoesNotContain(menus, menu => menu is EnemyBattleOverlayMenu);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoComesBackToAnAltarReadsThatTheNextEnemyComes()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = ReachTurnWithoutLessons(game);
        battle.StrikeEnemyDown();
        battle.GoOnOnServer();
        game.WaitForMenu<DungeonAltarMenu>(MenuSystem.LayerType.Primary);
        battle.Reopen();
        game.WaitForMenu<DungeonAltarMenu>(MenuSystem.LayerType.Primary);
        var turn = battle.Controller.UI.PlayerTurnsActiveTurnDisplay.Object.GetComponentInParent<CanvasGroup>()!;
        Assert.Equal(0, turn.Alpha);

        MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu!.Object.GetComponentInChildren<DungeonAltarOptionPanel>()!
            .Object.GetComponent<VyrnButton>()!.Click();
        game.Step(() => turn.Alpha == 1, "the next one");
    }

    /// <summary>They leave the table with it.</summary>
    [Fact]
    public async Task TheFallenAreNotAskedForTheirGems()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = ReachTurnWithoutLessons(game);
        var menus = MenuSystem.Get(MenuSystem.LayerType.Primary)!;
        battle.StrikeEnemyDown();
        game.Step(() => battle.Controller.EnemyBattleCharacter!.IsDeadAnimationComplete(), "the fall");
        battle.Controller.UI.EnemyHealthDisplay.PanelButton.Click();
        battle.GoOnOnServer();
        var hasSeenGems = false;
        game.Step(() =>
        {
            hasSeenGems |= menus.HasMenuOfType<EnemyBattleOverlayMenu>();
            return menus.HasMenuOfType<DungeonAltarMenu>();
        }, "altars");
        Assert.False(hasSeenGems);
    }

    /// <summary>What the rules of a battle count has its icon only.</summary>
    [Fact]
    public async Task WhatASpellPutsOnSomebodyIsCalledByItsNameAndItsEndToo()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 20));
        battle.Step(() => battle.IsOnTurn, "the player's turn");
        var enemy = battle.Rules.EnemyCharacter.CharacterId;
        foreach (var (effect, canCleanse) in new[] { ("Guarded", false), ("Burning", true) })
            battle.Happen(rules => new BattleActionCauseStatusEffect(enemy, effect, 9, enemy, 1, rules, ElementType.None, canCleanse));
        Assert.Equal(["Burning"], Read());
        game.Step(() => !Words().Any(), "the end of the word");
        battle.Happen(rules => new BattleActionCleanse(enemy, 1, rules));
        Assert.Equal(["Cleansed!"], Read());
        game.Step(() => !Words().Any(), "the end of the word");
        var hero = battle.Rules.PlayerCharacter.CharacterId;
        battle.Happen(rules => new BattleActionCauseStatusEffect(enemy, "Thorns", 9, enemy, 1, rules, ElementType.None, canCleanse: true));
        game.Step(() => Words().Any(), "a word about it");
        game.Step(() => !Words().Any(), "the end of the word");
        battle.Happen(rules => new BattleActionDispel(hero, enemy, 1, rules));
        Assert.Equal(["Dispelled!"], Read());

        string[] Read()
        {
            game.Step(() => Words().Any(), "a word about it");
            return [.. Words()];
        }

        IEnumerable<string> Words() =>
            battle.Controller.Object.GetComponentsInChildren<FloatingText>().Select(word => word.BaseText);
    }

    /// <summary>A number rises faster than a word.</summary>
    [Fact]
    public async Task WhatASpellHealsDoesNotCoverWhatElseItBrings()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 20));
        battle.Step(() => battle.IsOnTurn, "the player's turn");
        var hero = battle.Rules.PlayerCharacter.CharacterId;
        battle.Happen(rules => new BattleActionHeal(hero, 98, hero, BattleActionHeal.HealType.Armor, rules));
        battle.Happen(rules => new BattleActionCauseStatusEffect(hero, "Ward", 3, hero, 1, rules, ElementType.None, canCleanse: true));
        var seen = 0;
        game.Step(() =>
        {
            if (Rising() is [var one, var other])
            {
                seen++;
                Assert.True(MathF.Abs(one - other) > 40, $"only {one - other} between them");
            }
            return seen > 0 && Rising().Length == 0;
        }, "both texts, and their end");

        float[] Rising() =>
            [.. battle.Controller.Object.GetComponentsInChildren<FloatingText>().Select(text => text.Transform.LocalPosition.Y)];
    }

    /// <summary>A sign follows while the name of a blessing is still to be read, and a blow lands while its victim is healed.</summary>
    [Fact]
    public async Task WhatRisesOverSomebodyIsNotWrittenOverEachOther()
    {
        const float timeToPop = 0.15f;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 60));
        battle.Step(() => battle.IsOnTurn, "the player's turn");
        var (hero, enemy) = (battle.Rules.PlayerCharacter.CharacterId, battle.Rules.EnemyCharacter.CharacterId);
        Cause("Thorns");
        var begin = game.Engine.Clock.Time;
        game.Step(() => game.Engine.Clock.Time > begin + 0.9f);
        Cause("Regrowth");
        ReadBoth();

        battle.Happen(rules => new BattleActionHeal(hero, 4_000, hero, BattleActionHeal.HealType.Armor, rules));
        battle.Happen(rules => new BattleActionDealDamage([new PuzzleBattleDamageData
        {
            Types = DamageType.Physical | DamageType.Melee, ElementType = ElementType.None, TotalDamage = 4_000, AppliedDamage = 4_000,
            Source = BattleActionDealDamage.SourceType.StatusEffect,
        }], hero, enemy, rules, BattleActionDealDamage.SourceType.StatusEffect));
        ReadBoth();

        void Cause(string effect) => battle.Happen(rules =>
            new BattleActionCauseStatusEffect(hero, effect, 3, hero, 1, rules, ElementType.None, canCleanse: true));

        void ReadBoth()
        {
            var read = new Dictionary<string, double>();
            game.Step(() =>
            {
                FloatingText[] texts = [.. battle.Controller.Object.GetComponentsInChildren<FloatingText>()];
                foreach (var text in texts) read.TryAdd(text.Text.PlainText, game.Engine.Clock.Time);
                Rect[] places = [.. texts.Where(text => game.Engine.Clock.Time > read[text.Text.PlainText] + timeToPop)
                    .Select(text => text.Text.Rectangle!.GetWorldArea())];
                if (places is [var one, var other]) Assert.False(one.Overlaps(other), $"{one} {other}");
                return texts.Length == 0 && read.Count == 2;
            }, "both texts, and their end");
        }
    }

    /// <summary>Words beside each other would cover each other.</summary>
    [Fact]
    public async Task WhatGrowsTogetherIsToldOnce()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 20));
        battle.Step(() => battle.IsOnTurn, "the player's turn");
        var color = (int)GemColor.Green;
        var gems = battle.Controller.GetBoardGems()!.Cast<PuzzleGem>()
            .Where(gem => (int)gem.Color == color && gem.GemLevel == 0).Select(gem => gem.Id).Take(2).ToArray();
        battle.Happen(rules => new PuzzleBoardActionTransformGems(
            gems, color, keepExistingGemLevels: false, bigGemLevels: 1, rules.PlayerCharacter.CharacterId, rules.PuzzleBoard));
        game.Step(() => Words().Length > 0, "a word about it");
        Assert.Equal((2, "Grown by 1"), (gems.Length, Assert.Single(Words())));

        string[] Words() => [.. battle.Controller.Object.GetComponentsInChildren<FloatingText>().Select(word => word.BaseText)];
    }

    [Fact]
    public async Task WhatHealsNothingIsNotTold()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 20));
        battle.Step(() => battle.IsOnTurn, "the player's turn");
        var hero = battle.Rules.PlayerCharacter.CharacterId;
        foreach (var amount in new[] { 0, 98 })
            battle.Happen(rules => new BattleActionHeal(hero, amount, hero, BattleActionHeal.HealType.Armor, rules));
        var told = new HashSet<string>();
        game.Step(() =>
        {
            var now = battle.Controller.Object.GetComponentsInChildren<FloatingText>().Select(number => number.Text.PlainText).ToArray();
            told.UnionWith(now);
            return told.Count > 0 && now.Length == 0;
        }, "a number, and its end");
        Assert.Equal("+98", Assert.Single(told));
    }

    [Fact]
    public async Task WhoIsSilencedIsToldOfNoManaForTheUltimateSpell()
    {
        const int ultimate = 200044;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 20, ultimate));
        battle.Step(() => battle.IsOnTurn, "the player's turn");
        var hero = battle.Rules.PlayerCharacter;
        battle.Happen(rules => new BattleActionCauseStatusEffect(
            hero.CharacterId, "Silence", 1, hero.CharacterId, 1, rules, ElementType.None, canCleanse: true));
        battle.Step(() => battle.IsOnTurn, "silence");
        var match = battle.Rules.PuzzleBoard.GetPossibleMatches(endOnceFound: true)[0];
        battle.Tap(match.ToMatchGemLocation);
        battle.Tap(match.OriginBoardLocation);
        battle.Step(() => battle.IsOnTurn, "match");
        battle.Controller.UI.EndTurnButton.Clicked!();
        var told = new HashSet<string>();
        var turn = battle.Rules.TurnCount;
        battle.Step(() =>
        {
            told.UnionWith(battle.Controller.Object.GetComponentsInChildren<FloatingText>().Select(number => number.Text.PlainText));
            return battle.IsOnTurn && battle.Rules.TurnCount > turn;
        }, "the next turn");
        Assert.DoesNotContain(told, number => number.StartsWith('+'));
    }

    /// <summary>Both menus lift parts of the battle out of their places meanwhile.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task AWindowThatIsTurnedBelowAMenuHasEverythingInItsPlaceAfterwards(bool isAltar)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 20));
        game.Step(() => battle.IsOnTurn);
        var ui = battle.Controller.UI;
        RectTransform[] parts = [.. new[]
        {
            battle.Controller.GetPuzzleBoardImageObject(), ui.SpellsArea.Object, ui.PlayerHealthDisplay.Object,
        }.Select(static part => (RectTransform)part.Transform)];
        game.Engine.Screen.Resize(720, 1280);
        Frames();
        var wanted = parts.Select(Measure).ToArray();
        game.Engine.Screen.Resize(1280, 720);
        Frames();

        if (isAltar) MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_DungeonAltars,
            new DungeonAltarMenu.InitData([DungeonAltarType.War], 1, _ => { }, [ui.PlayerHealthDisplay.Object, ui.SpellsArea.Object]));
        else ui.EnemyHealthDisplay.PanelButton.Clicked!();
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu is DungeonAltarMenu { InputBlocked: false }
            or EnemyBattleOverlayMenu { InputBlocked: false }, "menu");
        game.Engine.Screen.Resize(720, 1280);
        Frames();
        MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu!.CloseMenu();
        game.Step(() => battle.IsOnTurn);
        Frames();
        Assert.Equal(wanted, parts.Select(Measure));

        void Frames()
        {
            var frames = 0;
            game.Step(() => ++frames > 60);
        }

        static (int, int, int, int) Measure(RectTransform part)
        {
            var low = part.ToWorldPoint(new Vector3(part.Rect.Min, 0));
            var high = part.ToWorldPoint(new Vector3(part.Rect.Max, 0));
            return ((int)MathF.Round(low.X), (int)MathF.Round(low.Y), (int)MathF.Round(high.X), (int)MathF.Round(high.Y));
        }
    }

    /// <summary>Partners may have won meanwhile.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhatLiesOverABattleGoesWhenThatIsOver(bool isAltar)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 20));
        game.Step(() => battle.IsOnTurn);
        var menus = MenuSystem.Get(MenuSystem.LayerType.Primary)!;
        if (isAltar) menus.BeginPushChildMenu(
            AssetAddressConstants.Menu_DungeonAltars, new DungeonAltarMenu.InitData([DungeonAltarType.War], 1, _ => { }, []));
        else battle.Controller.UI.EnemyHealthDisplay.PanelButton.Click();
        game.Step(() => menus.CurrentMenu is DungeonAltarMenu { InputBlocked: false } or EnemyBattleOverlayMenu { InputBlocked: false });
        battle.Controller.ChangeState(BaseGameState.GameComplete);
        game.Step(() => menus.CurrentMenus.All(menu => menu is not (DungeonAltarMenu or EnemyBattleOverlayMenu)), "end");
    }

    [Fact]
    public async Task TheFallenNoLongerThreaten()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = ReachTurnWithoutLessons(game);
        var enemy = battle.Rules.EnemyCharacter.CharacterId;
        battle.Happen(rules =>
            new BattleActionCauseStatusEffect(enemy, "DeepBreath", -1, enemy, 1, rules, ElementType.None, canCleanse: false));
        var threat = battle.Controller.UI.EnemyStatusEffects.Threat!.Object;
        game.Step(() => threat.ActiveInHierarchy, "the threat");
        battle.StrikeEnemyDown();
        game.Step(() => battle.Controller.EnemyBattleCharacter!.IsDeadAnimationComplete(), "the fall");
        Assert.False(threat.ActiveInHierarchy);
    }

    /// <summary>The spells stand above the menu, and one may ask what they do before choosing mana for them.</summary>
    [Fact]
    public async Task WhatASpellDoesIsToldAboveAnAltarToo()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = ReachTurnWithoutLessons(game);
        battle.StrikeEnemyDown();
        battle.GoOnOnServer();
        var altars = game.WaitForMenu<DungeonAltarMenu>(MenuSystem.LayerType.Primary);
        Assert.True(battle.Controller.UI.Help.Object.IsAtOrBelow(altars.Object));
    }

    /// <summary>What stands above the menu, for comparison, is further up.</summary>
    [Fact]
    public async Task KeysBeginAtTheGiftsOfAnAltar()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = ReachTurnWithoutLessons(game);
        MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_DungeonAltars, new DungeonAltarMenu.InitData(
                [DungeonAltarType.War], 1, _ => { }, [battle.Controller.UI.EnemyHealthDisplay.Object]));
        game.WaitForMenu<DungeonAltarMenu>(MenuSystem.LayerType.Primary);
        game.Step(() => game.Engine.Events.AcceptsMouse, "free hands");
        game.Engine.Navigator.SelectFirst();
        Assert.NotNull(game.Engine.Navigator.Current?.Object.GetComponent<DungeonAltarOptionPanel>());
    }

    /// <summary>The hero's last spell is still on its way.</summary>
    [Fact]
    public async Task WhoReadsAboutAnEnemyAsItFallsSeesTheResult()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(FirstBattle)!, level: 1, HeroWith(level: 20));
        battle.Step(() => battle.IsOnTurn, "turn");
        battle.Happen(rules => new BattleActionGiveSpellsMana(rules.PlayerCharacter.CharacterId, [0], [999], rules));
        battle.Happen(rules => new BattleActionSetCharacterLife(rules.EnemyCharacter.CharacterId, 1, rules));
        battle.Step(() => battle.IsOnTurn, "mana");
        battle.Controller.UI.SpellUIs[0].Button.Click();
        battle.Controller.UI.EnemyHealthDisplay.FaceButton.Click();
        game.WaitForMenu<CharacterPreviewDetailedMenu>(MenuSystem.LayerType.Popup);
        Assert.False(battle.Controller.IsGameOver);
        game.WaitForMenu<GameResultMenu>(MenuSystem.LayerType.Primary);
        Assert.Null(MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu);
        Assert.Empty(game.Errors);
    }

    /// <summary>Partners may win meanwhile.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhoReadsAsTheBattleEndsSeesTheResult(bool isGuide)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(FirstBattle)!, level: 1, HeroWith(level: 20));
        battle.Step(() => battle.IsOnTurn, "turn");
        if (isGuide)
        {
            battle.Controller.Send(MenuMessages.ShowAdventurersGuide);
            game.WaitForMenu<AdventurersGuideMenu>(MenuSystem.LayerType.Primary).Cards[^1].Button.Click();
            game.WaitForMenu<CharacterPreviewDetailedMenu>(MenuSystem.LayerType.Popup);
        }
        else
        {
            battle.Controller.Guide.TryShowPlayerProfile(battle.Rules.PlayerCharacter.CharacterId);
            game.WaitForMenu<HeroProfileMenu>(MenuSystem.LayerType.Primary);
        }
        battle.DefeatEnemy();
        game.WaitForMenu<GameResultMenu>(MenuSystem.LayerType.Primary);
        Assert.Null(MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu);
        Assert.Empty(game.Errors);
    }

    /// <summary>Partners or the automatic player may win meanwhile, or come to an altar.</summary>
    [Theory]
    [InlineData(FirstBattle)]
    [InlineData(Dungeon)]
    public async Task WhatIsToldOfTheChestGoesWithTheEnemy(int battleId)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(battleId)!, level: 1, HeroWith(level: 20));
        battle.Step(() => battle.IsOnTurn, "turn");
        battle.Controller.UI.ChestStars.SetChestStars(1, "");
        battle.Controller.UI.ChestStars.Button.Click();
        game.WaitForMenu<TooltipMenu>(MenuSystem.LayerType.Primary);
        battle.StrikeEnemyDown();
        battle.GoOnOnServer();
        var menus = MenuSystem.Get(MenuSystem.LayerType.Primary)!;
        game.Step(() => menus.CurrentMenu is GameResultMenu or DungeonAltarMenu { InputBlocked: false }, "what comes then");
        Assert.DoesNotContain(menus.CurrentMenus, static menu => menu is TooltipMenu);
    }

    /// <summary>And the automatic player waits until the reader is done.</summary>
    [Fact]
    public async Task ThePictureOfAWaitingEnemyTellsAllAboutIt()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 7, HeroWith(level: 20));
        game.Step(() => battle.IsOnTurn && !TutorialMenu.TutorialActive);
        var enemy = battle.Controller.GameInstance.PuzzleCharacters.Last(character => !character.IsPlayer);
        Assert.NotEqual(battle.Rules.EnemyCharacter.CharacterId, enemy.CharacterId);

        battle.Controller.UI.GetCharacterPortrait(enemy.CharacterId)!.Button!.Clicked!();
        var preview = game.WaitForMenu<CharacterPreviewDetailedMenu>(MenuSystem.LayerType.Popup);
        Assert.Contains(enemy.CharacterProgress!.Level.Localize(), preview.TitleText.Text, StringComparison.Ordinal);
        Assert.Equal(1, battle.Controller.AutoPlay.AIPausedAmount);

        preview.CloseMenu();
        game.Step(() => battle.Controller.AutoPlay.AIPausedAmount == 0);
    }

    [Fact]
    public async Task WhoRetreatsIsBackWhereTheFightWasChosen()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 5));
        battle.MakeStep();
        battle.Controller.SendBackButtonEvent();
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonConfirm();
        game.WaitForMenu<DungeonMenu>(MenuSystem.LayerType.Primary);
        AssertLeft(game);
        Assert.Null(game.Server!.Battles.Find(game.Client.Member!.MemberId));
    }

    /// <summary>Partners may win while the player is asked, and the screen shows it later.</summary>
    [Fact]
    public async Task WhoRetreatsFromAFightThatIsWonSeesTheResult()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(FirstBattle)!, level: 1, HeroWith(level: 20));
        battle.Step(() => battle.IsOnTurn, "turn");
        battle.Controller.SendBackButtonEvent();
        var question = game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay);
        battle.DefeatEnemy();
        game.Step(battle.Controller.GameInstance.HasActionQueued<PuzzleInstanceAction_GameResult>, "the end");
        question.OnButtonConfirm();
        game.WaitForMenu<GameResultMenu>(MenuSystem.LayerType.Primary);
    }

    [Fact]
    public async Task WhoRetreatsInThePlaygroundChoosesTheNextFight()
    {
        const string setup = PuzzleGamePlaygroundInitParams.SetupScene;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 5));
        game.Engine.Scenes.Register(new SceneFile(setup, static () => []));
        GameManager.IsInPlayground = true;
        battle.Controller.SendBackButtonEvent();
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonConfirm();
        game.Step(() => game.Engine.Scenes.Active.Name == setup, "the choice");
        GameManager.IsInPlayground = false;
    }

    /// <summary>Spells give some, also by destroying many gems, a great effort one more, and what is left over stays.</summary>
    [Fact]
    public async Task AsManyMovesAreExpectedAsTheNextTurnBrings()
    {
        const int spiltInk = 200014;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 20, HeroWith(level: 20, spiltInk));
        battle.Step(() => battle.IsOnTurn, "turn");
        battle.Change(static rules => rules.PuzzleBoard.GameData!.HeroicEffortMatchesNeeded = 1);
        battle.Happen(rules => new BattleActionGiveSpellsMana(rules.PlayerCharacter.CharacterId, [0], [999], rules));
        var (hero, moves) = (battle.Rules.PlayerCharacter, battle.Controller.UI.PlayerActionPointsDisplay);
        for (var turn = 0; turn < 3; turn++)
        {
            battle.Step(() => battle.IsOnTurn, "turn");
            battle.Happen(static rules => new PuzzleBoardActionDestroyGems(
                rules.GetAllGemIdsOfColor(GemColor.Red, includeLockedGems: false, includeBigGems: true), 1, [], rules.PuzzleBoard));
            battle.Step(() => battle.IsOnTurn, "other gems");
            battle.Controller.DoNetworkedAction(new AutoPlayer(battle.Rules, seed: 1).NextMove()!);
            battle.Step(() => battle.IsOnTurn, "move");
            battle.Controller.ButtonEndTurn();
            battle.Step(() => battle.Rules.ActiveCharacter != hero, "the enemy's turn");
            var expected = 0;
            battle.Step(() =>
            {
                if (battle.Rules.ActiveCharacter == hero) return true;
                expected = moves.TargetActionPoints + moves.PreviewOffset;
                return false;
            }, "the hero's next turn");
            Assert.Equal(battle.Rules.PuzzleBoard.MoveCounters[hero.CharacterId], expected);
        }
    }

    /// <summary>Also what a spell has given for it.</summary>
    [Fact]
    public async Task WhoMayEndTheirTurnSeesWhatTheNextOneBrings()
    {
        const int spiltInk = 200014;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 20, HeroWith(level: 20, spiltInk));
        battle.Step(() => battle.IsOnTurn, "turn");
        var (hero, ui) = (battle.Rules.PlayerCharacter, battle.Controller.UI);
        battle.Happen(rules => new BattleActionGiveSpellsMana(hero.CharacterId, [0], [999], rules));
        battle.Step(() => battle.IsOnTurn, "mana");
        ui.SpellUIs[0].Button.Clicked!();
        battle.Step(() => battle.IsOnTurn && battle.Rules.PuzzleBoard.ExtraMoves[hero.CharacterId] > 0, "moves for the next turn");
        ui.OfferEndOfTurn!();
        var moves = ui.PlayerActionPointsDisplay;
        var promised = moves.TargetActionPoints + moves.Pips.Count(static pip => pip.IsPreviewState);
        battle.Controller.ButtonEndTurn();
        battle.Step(() => battle.Rules.ActiveCharacter != hero, "the enemy's turn");
        battle.Step(() => battle.Rules.ActiveCharacter == hero, "the hero's next turn");
        Assert.Equal(battle.Rules.PuzzleBoard.MoveCounters[hero.CharacterId], promised);
    }

    /// <summary>A board on which nothing matches is no news to whoever has no move left for it.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public async Task OnlyWhoseTurnEndsEarlyReadsWhy(int movesLeft, bool isTold)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 5));
        battle.Step(() => battle.IsOnTurn, "the player's turn");
        var hero = battle.Rules.PlayerCharacter;
        battle.Change(rules =>
        {
            foreach (var gem in rules.PuzzleBoard.BoardGems) gem!.IsLockedForMatch = true;
            rules.PuzzleBoard.MoveCounters[hero.CharacterId] = movesLeft;
        });
        battle.Step(() => battle.Rules.ActiveCharacter != hero, "the enemy's turn");
        var notices = MenuSystem.Get(MenuSystem.LayerType.Notification)!.CurrentMenu!;
        var hasRead = false;
        battle.Step(() =>
        {
            hasRead |= notices.Object.GetComponentsInChildren<Label>().Any(label => label.Text == "[NO_MATCHES_NOTIFICATION]".Localize());
            return battle.IsOnTurn;
        }, "the player's next turn");
        Assert.Equal(isTold, hasRead);
    }

    /// <summary>Also before its turn, and it strikes before its card has turned over.</summary>
    [Fact]
    public async Task OneSeesHowManyMovesAnEnemyHas()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 5));
        battle.Step(() => battle.IsOnTurn, "the player's turn");
        var ui = battle.Controller.UI;
        var expected = ui.EnemyHealthDisplay.NextMoves;
        battle.Controller.ButtonEndTurn();
        battle.Step(() => ui.EnemyActiveTurnDisplay.ActiveStateTransitioner.ThemeId == "Active", "the enemy's card");
        Assert.InRange(ui.EnemyActionPointsDisplay.CurrentActionPoints, 1, 9);
        Assert.Equal(ui.EnemyActionPointsDisplay.TargetActionPoints, expected);
        battle.Step(() => battle.IsOnTurn, "the player's next turn");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task ARevivalIsAskedForOnce()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 5));
        var room = battle.Controller.InstanceMenuController!;
        Answer(MessageDialog.Result.Accept);
        Assert.Throws<InvalidOperationException>(() => Answer(MessageDialog.Result.Accept));
        Assert.Throws<InvalidOperationException>(() => Answer(MessageDialog.Result.Cancel));
        // Nobody has fallen, which the server says.
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonConfirm();
        Answer(MessageDialog.Result.Accept);

        void Answer(MessageDialog.Result result) => room.OnControllerEvent(null, MenuMessages.Revive.Name, result);
    }

    [Fact]
    public async Task TheBoardStaysWholeWhateverTheHandDoes()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 5));
        var controller = battle.Controller;
        var hand = new Hand(battle.Controller);
        game.Step(() => battle.IsOnTurn, "the player's turn");

        // A hint holds up no undo.
        var match = battle.Rules.PuzzleBoard.GetPossibleMatches(endOnceFound: true)[0];
        battle.Tap(match.ToMatchGemLocation);
        battle.Tap(match.OriginBoardLocation);
        game.Step(() => battle.Rules.PuzzleBoard.ActiveTurnSwapStack.Count > 0 && controller.GamePuzzleBoard.IsDisplayingHint, "hint");
        for (var i = 0; i < 5; i++) game.Engine.Frame(1 / 60f);
        controller.ButtonUndoSwap();
        game.Step(() => battle.Rules.PuzzleBoard.ActiveTurnSwapStack.Count == 0 && battle.IsOnTurn, "undo");

        // A slow window hears of a swap and its undo at once.
        battle.Tap(match.ToMatchGemLocation);
        battle.Tap(match.OriginBoardLocation);
        controller.ButtonUndoSwap();
        game.Step(() => battle.IsOnTurn, "swap and undo");
        Assert.Empty(battle.Rules.PuzzleBoard.ActiveTurnSwapStack);
        battle.AssertTruth();

        // Who pulls at a locked gem keeps the selected one, which calms down when it is tapped again.
        var selected = controller.GetGem(new Point(1, 1))!;
        var locked = controller.GetGem(new Point(4, 1))!;
        battle.Tap(new Point(1, 1));
        controller.GamePuzzleBoard.LockGem(locked);
        hand.Press(locked);
        hand.Drag(new Vector2(60, 0));
        hand.Release();
        locked.SetUnlocked();
        battle.Tap(new Point(1, 1));
        for (var i = 0; i < 20; i++) game.Engine.Frame(1 / 60f);
        Assert.Equal(selected.OriginalLocalScale, selected.Transform.LocalScale);

        // The turn ends, and gems fall, while one is held.
        battle.Tap(match.ToMatchGemLocation);
        battle.Tap(match.OriginBoardLocation);
        game.Step(() => battle.IsOnTurn && battle.Rules.PuzzleBoard.ActiveTurnSwapStack.Count > 0, "swap");
        var above = Math.Min(match.OriginBoardLocation.Y + 1, battle.Rules.PuzzleBoard.BoardHeight - 1);
        hand.Press(controller.GetGem(new Point(match.OriginBoardLocation.X, above))!);
        hand.Drag(new Vector2(0, 40));
        for (var i = 0; i < 20; i++) game.Engine.Frame(1 / 60f);
        controller.UI.EndTurnButton.Clicked!();
        game.Step(() => controller.CurrentState != BaseGameState.PlayerInput, "end of turn");
        game.Step(() => !Lessons.Follow() && battle.IsOnTurn, "next turn");
        hand.Release();
        for (var i = 0; i < 20; i++) game.Engine.Frame(1 / 60f);
        Assert.All(controller.GetBoardGems()!.Cast<PuzzleGem>(), gem => Assert.Equal(
            0, Vector3.Distance(controller.GamePuzzleBoard.GetBoardLocalPositionById(gem.Id), gem.Transform.LocalPosition), 0.0001f));

        // Who has fallen elsewhere meanwhile has other neighbours.
        var held = controller.GetGem(new Point(1, 1))!;
        var other = controller.GetGem(new Point(4, 1))!;
        hand.Press(held);
        hand.Drag(new Vector2(60, 0));
        for (var i = 0; i < 20; i++) game.Engine.Frame(1 / 60f);
        ExchangeIds(held, other);
        hand.Release();
        ExchangeIds(held, other);
        Assert.False(controller.HasPendingAction);

        // A selected gem that breaks is forgotten.
        battle.Tap(new Point(1, 1));
        controller.GamePuzzleBoard.DestroyGem(controller.GetGem(new Point(1, 1))!, new Point(1, 1), playEffect: false);
        battle.Tap(new Point(2, 1));
        Assert.False(controller.HasPendingAction);

        static void ExchangeIds(PuzzleGem a, PuzzleGem b)
        {
            var id = a.Id;
            a.UpdateGemId(b.Id);
            b.UpdateGemId(id);
        }
    }

    /// <summary>It may fell the hero.</summary>
    [Fact]
    public async Task NobodyTakesAMoveBackWhileASpellIsOnItsWay()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(FirstBattle)!, level: 1, HeroWith(level: 20));
        battle.Step(() => battle.IsOnTurn, "turn");
        battle.Happen(rules => new BattleActionGiveSpellsMana(rules.PlayerCharacter.CharacterId, [0], [999], rules));
        battle.Step(() => battle.IsOnTurn, "mana");
        battle.Controller.UI.SpellUIs[0].Button.Click();
        battle.Controller.ButtonUndoSwap();
        Assert.IsType<BattleActionCastSpell>(battle.Controller.GameInstance.PeekAction());
        Assert.False(battle.Controller.GameInstance.HasActionQueued<PuzzleBoardActionSwapGemsUndo>());
    }

    [Fact]
    public Task WildHandsDoNotPartTheBoardFromTheRules() => PlayWildlyAsync(seed: 1, presses: 600);

    [Fact(Explicit = true)]
    public async Task WildHandsDoNotPartTheBoardFromTheRulesInManyBattles()
    {
        for (var seed = 2; seed < 22; seed++) await PlayWildlyAsync(seed, presses: 3000);
    }

    /// <summary>Slow windows hear of many presses at once.</summary>
    async Task PlayWildlyAsync(int seed, int presses)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game, (uint)seed);
        var random = new Random(seed);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 20, CinderRain));
        for (; presses > 0 && !battle.Controller.IsGameOver; presses--)
        {
            if (MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu != battle.Controller) battle.MakeStep();
            else if (!battle.Controller.InputBlocked) PressAnything(battle, random);
            var frames = random.Next(3) == 0 ? random.Next(40) : 0;
            battle.Step(() => frames-- <= 0);
            Assert.True(game.Errors.Count == 0, string.Join('\n', game.Errors));
        }
        if (battle.Controller.CurrentState == BaseGameState.TargetSelect) battle.Controller.SendBackButtonEvent();
        battle.PlayToEnd();
    }

    static void PressAnything(BattleOnScreen battle, Random random)
    {
        var controller = battle.Controller;
        var board = battle.Rules.PuzzleBoard;
        var cell = new Point(random.Next(board.BoardWidth), random.Next(board.BoardHeight));
        switch (random.Next(24))
        {
            case < 10 when board.GetPossibleMatches(endOnceFound: false) is { Count: > 0 } matches:
                var match = matches[random.Next(matches.Count)];
                foreach (var end in (Point[])[match.ToMatchGemLocation, match.OriginBoardLocation])
                    if (controller.GetGem(end) != null) battle.Tap(end);
                break;
            case < 13 when controller.GetGem(cell) != null:
                battle.Tap(cell);
                break;
            case < 16 when controller.GetGem(cell) is { } gem:
                var hand = new Hand(controller);
                hand.Press(gem);
                hand.Drag(new Vector2(random.Next(-70, 70), random.Next(-70, 70)));
                if (random.Next(3) > 0) hand.Release();
                break;
            case < 20:
                controller.ButtonUndoSwap();
                break;
            case < 22:
                controller.UI.SpellUIs[0].Button.Clicked!();
                break;
            case 22 when controller.CurrentState == BaseGameState.TargetSelect:
                controller.SendBackButtonEvent();
                break;
            default:
                controller.UI.EndTurnButton.Clicked!();
                break;
        }
    }

    [Fact]
    public Task BattlesOfAllKindsShowTheTruth() => PlayAsync(count: 5, cuts: 3);

    [Fact(Explicit = true)]
    public Task ConnectionsMayBeCutAtAnyMoment() => PlayAsync(count: 25, cuts: 10);

    [Fact(Explicit = true)]
    public Task AHundredBattlesShowTheTruthInGreatHaste() => PlayAsync(count: 100, cuts: 0, speed: 8);

    /// <param name="cuts">Of the connection, for about as many out of ten steps.</param>
    async Task PlayAsync(int count, int cuts, float speed = 1)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var random = new Random(count);
        var battles = DataManager<BattleData>.Inst!.AllData!.Where(battle => battle.BattleType != BattleData.Type.Tutorial).ToArray();
        for (var i = 0; i < count; i++)
        {
            var shown = new BattleOnScreen(game, (uint)random.Next(1, int.MaxValue));
            shown.ComeBackTo(battles[i * battles.Length / count], random.Next(1, 6), HeroWith(random.Next(5, 20)));
            TimeManager.debugTimeScale = speed;
            while (!shown.Controller.IsGameOver)
            {
                if (random.Next(10) < cuts && game.Client.GetState() == ReltorClient.State.CONNECTED) game.Client.HaxKillSocket();
                shown.MakeStep();
            }
            TimeManager.debugTimeScale = 1;
            Leave(game, shown);
        }
    }

    static BattleOnScreen ReachTurnWithoutLessons(PlayedGame game)
    {
        game.EnterHub();
        game.ReturnWith(Lessons.AllBut());
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 20));
        game.Step(() => battle.IsOnTurn);
        return battle;
    }

    static CharacterDataProgress HeroWith(int level, params int[] spells)
    {
        var hero = SampleHeroes.Create(1, level);
        if (spells.Length > 0) hero.Spells = [.. spells.Select(id => new SpellDataProgress(id, level, 0, 0, 0, 0, 0))];
        hero.CalculateStats(addSpellSetBonuses: true);
        return hero;
    }

    static void Leave(PlayedGame game, BattleOnScreen battle)
    {
        battle.Leave();
        AssertLeft(game);
    }

    /// <summary>From the hub the way may go on at once to where the fight was chosen.</summary>
    static void AssertLeft(PlayedGame game)
    {
        game.Step(() => game.Shell is
            { CurrentRoomController: not (null or BattleInstanceRoomController), BlockInputCount: 0, SyncCount: 0 }, "the end of the way");
        Assert.True(game.Errors.Count == 0, string.Join('\n', game.Errors));
        // What flew over the battle waits for no other one.
        game.Step(() => game.Engine.Scenes.Roots.All(root => root.GetComponent<PoolableObject>() == null), "end of the pools");
    }
}
