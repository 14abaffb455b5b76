using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The battle: the board between the hero and the foe, and what surrounds it.</summary>
public sealed partial class BattleGameController : PuzzleGameController<BattleGame, BattleInstance>
{
    const float LOAD_SCENE_PROGRESS = 0.5f, LOAD_LUA_PROGRESS = 0.7f, LOAD_BUSY_PROGRESS = 0.9f, IntroFadeSeconds = 0.3f;

    /// <summary>Would cover the board; the results tell of them.</summary>
    static readonly GameNotificationContext[] heldBack =
        [GameNotificationContext.EnemyDefeated, GameNotificationContext.HeroLevelUp, GameNotificationContext.ResourceReward];

    public required PuzzleBattleUI UI { get; init; }
    public required CanvasGroupController BoardCanvasController { get; init; }

    public override bool Busy => base.Busy || BattleAnimationsPlaying;

    /// <summary>Before the story proper, where players learn.</summary>
    public bool IsPrologueBattle { get; private set; }
    public BattleData? GetCurrentBattleData => GameInstance.BattleInformation;

    public PuzzleCharacter PlayerCharacter => Game.PlayerCharacter;
    public PuzzleCharacter EnemyCharacter => Game.EnemyCharacter;

    public override RectTransform? GetBoardRectTransform() => UI3DRawImage.Rectangle;

    public required VyrnButton HelpGuideButton { get; init; }

    public override void LoadData(MenuData? menuData)
    {
        RejoinedGame = menuData is InitData { RejoiningBattle: true };
        SpeedToggle?.Object.SetActive(
            (UserPreferences.Application.AllowGameCheats || Variables.AllowBattleSpeedUp) && NetMember?.IsAccountFlagSet(AccountFlag.BattleSpeedUpUnlocked) == true);
        base.LoadData(menuData);
        Engine.Tasks.Start(DoLoadAsync(), under: Owner!.Object);
    }

    public override void InitGame(long memberId, BattleInstance gameInstance)
    {
        // The state in which the battle is now comes first.
        if (gameInstance.PopAction() is not PuzzleInstanceAction_Reset) throw new InvalidOperationException("expecting a reset to start with!");
        AudioManager.playerHealth = AudioManager.enemyHealth = 1;
        (AudioManager.enemyCount, AudioManager.enemyRemain) = (gameInstance.GetNumEnemies(), gameInstance.GetNumEnemiesRemaining());
        if (gameInstance.BattleInformation is { } battle)
        {
            AudioManager.SetAudioEnvironment(battle.EnvironmentId);
            IsPrologueBattle = StoryQuestDataManager.GetChapterIndexFromBattleId(battle.Id) == 0;
        }
        base.InitGame(memberId, gameInstance);
        UI.InitialiseUI(NetClient);
        ShowHelpGuide();
    }

    /// <summary>Who learns gets help for what they have learned so far.</summary>
    void ShowHelpGuide()
    {
        if (IsPrologueBattle)
        {
            var lesson = GetCurrentBattleData!.Id == Variables.Tutorial.BasicSpellsBattleId ? Tutorials.Id.BasicSpells : Tutorials.Id.BasicBattle;
            if (NetMember?.HasCompletedTutorial(lesson) == true) HelpTutorialId = lesson;
        }
        HelpGuideButton.Object.SetActive(!IsPrologueBattle || HelpTutorialId != Tutorials.Id.Invalid);
    }

    IEnumerator<Wait> DoLoadAsync()
    {
        yield return Wait.For(MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Loading, "PF_LoadingBarMenu", new LoadingBarMenu.InitData("[LOADING_ASSETS...]")));
        var loading = MenuSystem.Get(MenuSystem.LayerType.Loading)!;
        loading.TryGetMenu<LoadingBarMenu>(out var bar);
        if (GetCurrentBattleData is { EnvironmentId: >= 0 } battle)
        {
            if (battle.BattleType != BattleData.Type.PvP && loading.TryGetMenu<BattleLoadingMenu>(out var screen))
                screen.SetEnemyBattleData([.. Enemies.Select(enemy => enemy.CharacterProgress!)], PlayerCharacter.CharacterProgress!.GearScore, battle.EnvironmentId);
            MenuEnvironmentController.LoadScene(battle.EnvironmentId);
            while (!MenuEnvironmentController.IsSceneLoaded()) yield return Wait.NextFrame;
            bar?.Set(LOAD_SCENE_PROGRESS);
            yield return Wait.For(Engine.Tasks.Start(StartSoundsAsync(battle), under: Object));
        }
        var gems = GamePuzzleBoard.BeginLoadGemPrefabs();
        while (GameInstance.PuzzleGames.OfType<BattleGame>().Any(game => !game.CharacterLuaLoaded) || !Game.PuzzleBoard.Initialised) yield return Wait.NextFrame;
        bar?.BeginSetProgress(LOAD_LUA_PROGRESS, 0.4f);
        yield return Wait.For(gems);
        OnGameStarted();
        bar?.BeginSetProgress(LOAD_BUSY_PROGRESS, 0.4f);
        while (Busy || PlayerBattleCharacter == null || EnemyBattleCharacter == null) yield return Wait.NextFrame;
        // On the way there the tray does not lie under the gems.
        yield return Wait.For(GameManager.SkipActiveBaseCameraTransition(maxWaitTimeForBlending: 0.1f));
        bar?.BeginSetProgress(1, 0.15f);
        yield return Wait.For(loading.BeginPopActiveMenu(false, false, AnchorTabType.Count));
        SetAsLoaded();
        Object.SetActive(true);
        IntroStarted();
        LoadInGems();
    }

    IEnumerable<PuzzleCharacter> Enemies => GameInstance.PuzzleCharacters.Where(character => !character.IsPlayer);

    IEnumerator<Wait> StartSoundsAsync(BattleData battle)
    {
        if (AudioManager.isBattlePlaying) yield break;
        AudioManager.SetState("BattleWinLoss", "None");
        yield return Wait.For(Engine.Tasks.Start(AudioManager.LoadHeroSoundBankAsync(PlayerCharacter.CharacterProgress!.GetFileBase()!, () => { })));
        var tags = GameInstance.PuzzleCharacters.Select(character => DataManager<CharacterData>.Get(character.CharacterProgress!.Id)!)
            .SelectMany(data => data.Profession == ProfessionType.None ? data.TypeTags ?? [] : [data.GetFileBase()!]).Distinct().ToList();
        yield return Wait.For(Engine.Tasks.Start(AudioManager.LoadEnemyBanksByTypeAsync(tags, () => { })));
        AudioManager.StartBattle(IsStoryFinale(battle) ? "MUS_Dragon_Play" : "MUS_Battle_Play");
    }

    bool IsStoryFinale(BattleData battle)
    {
        if (NetMember?.GetActiveHero()?.StoryQuestProgress is not { } quest || !Enemies.Any(enemy => enemy.IsEpic)) return false;
        if (battle.BattleType == BattleData.Type.Regular) return true;
        StoryQuestDataManager.GetChapterPartStepIndexFromBattleId(battle.Id, out var chapter, out var part, out var step);
        return battle.BattleType == BattleData.Type.Dungeon && chapter == StoryQuestDataManager.GetChapterIndexFromQuestId(quest.QuestId)
            && part == quest.PartIndex && step == quest.StepIndex + 1;
    }

    /// <summary>Puts the gems above the board and the fighters on the table.</summary>
    protected override void OnGameStarted()
    {
        GamePuzzleBoard.CreateBoard(Game.BoardState, GemBoardFitter, RejoinedGame ? 0 : 1.5f);
        stage = BattleStage.Build(UI3DRawImage.Rectangle!, Game.PuzzleBoard.BoardWidth, Game.PuzzleBoard.BoardHeight);
        stage.Object.Awaken();
        if (InstanceMenuController?.ClientGameRoom is ClientRoom_InstanceStory or ClientRoom_InstanceStoryDungeon) UI.EnemyHealthDisplay.ShowDifficulty(GetCurrentBattleData!);
        BusyCounter++;
        UI.Initialise(Game, showEmptySpellSlots: !IsPrologueBattle, onSpellsCreated: () =>
        {
            BusyCounter--;
            InitialiseHelp();
        });
        LoadSpellEffects(isPlayer: true, PlayerCharacter.CharacterProgress!);
        LoadSpellEffects(isPlayer: false, EnemyCharacter.CharacterProgress!);
        CreatePortraits();
        BeginLoadCharacter(PlayerCharacter, template => OnPlayerObjectLoaded(PlayerCharacter, template));
        BeginLoadCharacter(EnemyCharacter, template => OnEnemyObjectLoaded(EnemyCharacter, template, replacement: null, dissolveCharacterIn: false));
    }

    void BeginLoadCharacter(PuzzleCharacter character, Action<Template> onLoaded)
    {
        BusyCounter++;
        ClientAssetManager.Inst.BeginLoadPrefab(AssetAddressUtility.CharacterPrefab(DataManager<CharacterData>.Get(character.CharacterProgress!.Id)), template =>
        {
            BusyCounter--;
            if (template != null) onLoaded(template);
        }, this);
    }

    public override void IntroStarted()
    {
        if (RejoinedGame) return;
        TimeManager.timeScale = UserPreferences.PuzzleGame.PuzzleGameResolutionSpeed;
        PlayerBattleCharacter!.PlayEntry(dissolveIn: false);
        EnemyBattleCharacter!.PlayEntry(dissolveIn: false);
    }

    public override void LoadInGems()
    {
        if (Game.AvaliableAltars == null) BoardCanvasController.BeginFade(0, 1, IntroFadeSeconds);
        base.LoadInGems();
    }

    protected override void OnRectangleChanged()
    {
        base.OnRectangleChanged();
        UI.Arrange(Rectangle!.Width > Rectangle.Height);
    }

    /// <summary>Goes on where the battle stands.</summary>
    protected override void GameInitialised()
    {
        GameNotificationMenu.DisableNotificationContext(heldBack);
        var room = InstanceMenuController?.ClientGameRoom as ClientRoom_Instance;
        if (room?.AlreadyComplete == true)
        {
            GameVictory = room.GameResultWasVictory;
            ChangeState(BaseGameState.GameComplete);
        }
        else if (PlayerCharacter.IsDead) Incapacitate();
        else if (Game.AvaliableAltars != null) ChangeState(BaseGameState.SelectDungeonAltar);
        else if (IsRestOpen(room)) ShowPotionSelectMenu();
        else
        {
            base.GameInitialised();
            // The game was closed between the enemy's announcement and its entry.
            if (EnemyCharacter.IsDead && Game.QueuedEnemyCharacters.Count > 0) DoNetworkedAction(new BattleActionSetPlayerEnemy(Game));
        }
    }

    bool IsRestOpen(ClientRoom_Instance? room) => room switch
    {
        ClientRoom_InstanceLiveEvent liveEvent => EnemyCharacter.IsDead || liveEvent.ShowPotionsOnBattleInitialised,
        ClientRoom_InstanceRuleSetAdventureEvent { AdventureEventData: { HealingPotions: true } or { MagicCrystals: true } } adventure =>
            EnemyCharacter.IsDead || adventure.ShowPotionsOnBattleInitialised,
        _ => false,
    };

    public override void OnPop()
    {
        PopWaitingForNewEnemySyncLoadMenu();
        if (GameVictory) MenuSystem.Get(MenuSystem.LayerType.Primary)?.SendControllerEventToCurrentMenus("BattleComplete");
        AudioManager.SetGameState("Menu");
        base.OnPop();
    }

    protected override void OnDestroyed()
    {
        PopWaitingForNewEnemySyncLoadMenu();
        GameNotificationMenu.EnableNotificationContext(heldBack);
        base.OnDestroyed();
    }

    protected override void CleanUpScene()
    {
        if (stage != null) stage.Object.Destroy();
    }

    public sealed class InitData : MenuData
    {
        /// <summary>The battle was under way when the player came.</summary>
        public bool RejoiningBattle { get; init; }
    }
}
