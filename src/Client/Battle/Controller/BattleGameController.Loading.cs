namespace Ostrevan.Client;

// From the way into the room to the first move.
public sealed partial class BattleGameController
{
    const float LOAD_SCENE_PROGRESS = 0.5f, LOAD_SPELLS_PROGRESS = 0.6f, LOAD_LUA_PROGRESS = 0.7f, LOAD_BUSY_PROGRESS = 0.9f;
    const float ProgressSeconds = 0.4f, IntroFadeSeconds = 0.3f;

    IEnumerator<Wait> DoLoadAsync()
    {
        yield return Wait.For(MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Loading, AssetAddressConstants.Menu_LoadingBar, new LoadingBarMenu.InitData("[LOADING_ASSETS...]")));
        var loading = MenuSystem.Get(MenuSystem.LayerType.Loading)!;
        loading.TryGetMenu<LoadingBarMenu>(out var bar);
        if (MenuSystem.Get(MenuSystem.LayerType.Primary)!.TryGetMenu<ConversationMenu>(out var talk)) talk.CloseMenu();
        yield return Wait.For(SystemUtility.CleanUpMemory(forceUpdate: false));
        if (GetCurrentBattleData is { EnvironmentId: >= 0 } battle) yield return Wait.For(LoadPlaceAsync(battle, loading, bar));
        bar?.BeginSetProgress(LOAD_SPELLS_PROGRESS, ProgressSeconds);
        var gems = GamePuzzleBoard.BeginLoadGemPrefabs();
        yield return Wait.Until(() => Game.PuzzleBoard.Initialised && HaveAllScripts);
        while (GameInstance.IsCatchingUp)
        {
            GameInstance.PopAction();
            if (!HaveAllScripts) yield return Wait.Until(() => HaveAllScripts);
        }
        bar?.BeginSetProgress(LOAD_LUA_PROGRESS, ProgressSeconds);
        yield return Wait.For(gems);
        OnGameStarted();
        yield return Wait.Until(() => PlayerBattleCharacter is { IsLoading: false } && EnemyBattleCharacter is { IsLoading: false });
        bar?.BeginSetProgress(LOAD_BUSY_PROGRESS, ProgressSeconds);
        yield return Wait.While(() => Busy);
        if (ExtraLoadSeconds > 0) yield return Wait.Seconds(ExtraLoadSeconds);
        yield return Wait.For(OpenAsync(bar));
        if (RejoinedGame) ReportReturn();
    }

    /// <summary>For those who come from the hub the loading screen tells it.</summary>
    void ReportReturn() => (InstanceMenuController?.ClientGameRoom as ClientRoom_Instance)?.Do_SendGameStartEvent(
        loadTimeInSeconds: 0, new SettingsDataUtility.SetingsAnalyticsData().ConvertToJson());

    bool HaveAllScripts => GameInstance.PuzzleGames.OfType<BattleGame>().All(HasScripts);

    /// <summary>Those who come back bring effects along, whose scripts are the last to arrive.</summary>
    static bool HasScripts(BattleGame game) => game is { CharacterLuaLoaded: true, LoadedStatusEffectLuaObjects.Count: > 0 };

    IEnumerator<Wait> LoadPlaceAsync(BattleData battle, MenuSystem loading, LoadingBarMenu? bar)
    {
        if (battle.BattleType != BattleData.Type.PvP && loading.TryGetMenu<BattleLoadingMenu>(out var screen))
        {
            screen.SetEnemyBattleData(
                [.. Enemies.Select(enemy => enemy.CharacterProgress!)], PlayerCharacter.CharacterProgress!.GearScore, battle.EnvironmentId);
            if (battle.BattleType == BattleData.Type.RuleSet) screen.EnemyGearScore?.MindModifiers(Game.BattleModifiers);
        }
        AudioManager.PrepareBattle(FindMusic(battle));
        MenuEnvironmentController.LoadScene(battle.EnvironmentId);
        while (!MenuEnvironmentController.IsSceneLoaded())
        {
            bar?.Set(MenuEnvironmentController.SceneLoadedPercent() * LOAD_SCENE_PROGRESS);
            yield return Wait.NextFrame;
        }
        // It may have been the place behind a menu.
        MenuEnvironmentController.SetFog(isSimple: false);
        if (!AudioManager.isBattlePlaying) yield return Wait.For(StartSoundsAsync(battle));
    }

    internal IEnumerable<PuzzleCharacter> Enemies => GameInstance.PuzzleCharacters.Where(character => !character.IsPlayer);

    IEnumerator<Wait> StartSoundsAsync(BattleData battle)
    {
        AudioManager.SetState("BattleWinLoss", "None");
        yield return Wait.For(AudioManager.LoadHeroSoundBankAsync(PlayerCharacter.CharacterProgress!.GetFileBase()!, () => { }));
        var tags = GameInstance.PuzzleCharacters.Select(character => DataManager<CharacterData>.Get(character.CharacterProgress!.Id)!)
            .SelectMany(data => data.Profession == ProfessionType.None ? data.TypeTags ?? [] : [data.GetFileBase()!]).Distinct().ToList();
        yield return Wait.For(AudioManager.LoadEnemyBanksByTypeAsync(tags, () => { }));
        AudioManager.StartBattle(FindMusic(battle));
    }

    string FindMusic(BattleData battle) =>
        IsStoryFinale(battle) ? "MUS_Dragon_Play"
            : InstanceMenuController?.ClientGameRoom is IInstanceRoomSeason ? "MUS_Season_Play" : "MUS_Battle_Play";

    bool IsStoryFinale(BattleData battle)
    {
        if (NetMember?.GetActiveHero()?.StoryQuestProgress is not { } quest || !Enemies.Any(enemy => enemy.IsEpic)) return false;
        if (battle.BattleType == BattleData.Type.Regular) return true;
        StoryQuestDataManager.GetChapterPartStepIndexFromBattleId(battle.Id, out var chapter, out var part, out var step);
        return battle.BattleType == BattleData.Type.Dungeon && chapter == StoryQuestDataManager.GetChapterIndexFromQuestId(quest.QuestId)
            && part == quest.PartIndex && step == quest.StepIndex + 1;
    }

    /// <summary>Puts the gems above the board and the fighters on the table. What is loaded here keeps the battle busy.</summary>
    protected override void OnGameStarted()
    {
        base.OnGameStarted();
        if (InstanceMenuController?.ClientGameRoom is ClientRoom_InstanceStory or ClientRoom_InstanceStoryDungeon)
            UI.EnemyHealthDisplay.ShowDifficulty(GetCurrentBattleData!);
        var creation = Show.Hold(Part.Table);
        UI.Initialise(Game, showEmptySpellSlots: !IsPrologueBattle, onSpellsCreated: () =>
        {
            creation.Dispose();
            InitialiseHelp();
            UI.ShowStagedGems(Game.GetStagedGemCounts(), PlayerCharacter);
        });
        Spells.LoadDefaultSpellEffect();
        Spells.LoadSpellEffects(isPlayer: true, PlayerCharacter.CharacterProgress!);
        Spells.LoadSpellEffects(isPlayer: false, EnemyCharacter.CharacterProgress!);
        Portraits.Create();
        BeginBusy(Fighters.LoadModelAsync(BattleFighters.AddressOf(PlayerCharacter), model =>
        {
            if (model != null) Fighters.OnPlayerObjectLoaded(PlayerCharacter, model);
        }));
        BeginBusy(Fighters.LoadEnemyModelsAsync(EnemyCharacter, (model, replacement) =>
            Fighters.OnEnemyObjectLoaded(EnemyCharacter, model, replacement, dissolveCharacterIn: false)));
        UpdateCamera(CameraState.Player);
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
        // An altar stands where the gems would lie.
        if (Game.AvaliableAltars != null) BoardCanvasController.SetAlpha(0);
        else BoardCanvasController.BeginFade(0, 1, IntroFadeSeconds);
        base.LoadInGems();
    }

    /// <summary>Goes on where the battle stands.</summary>
    /// <exception cref="InvalidOperationException">The battle is over, and nobody knows what it has brought.</exception>
    protected override void GameInitialised()
    {
        HoldNewsBack();
        var room = InstanceMenuController?.ClientGameRoom as ClientRoom_Instance;
        if (room?.AlreadyComplete == true)
        {
            if (GameInstance.GameRewards == null)
                throw new InvalidOperationException("Game Rewards have not been registered, but we're set to complete?");
            GameVictory = room.GameResultWasVictory;
            ChangeState(BaseGameState.GameComplete);
        }
        else if (PlayerCharacter.IsDead) Incapacitate();
        else if (Game.AvaliableAltars != null) ChangeState(BaseGameState.SelectDungeonAltar);
        else if (IsRestOpen(room)) Rest();
        else
        {
            Turns.Begin(Game.ActiveCharacter == PlayerCharacter);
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
}
