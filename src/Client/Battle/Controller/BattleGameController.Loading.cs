namespace Ostrevan.Client;

// From the way into the room to the first move.
public sealed partial class BattleGameController
{
    const float LOAD_SPELLS_PROGRESS = 0.6f, LOAD_LUA_PROGRESS = 0.7f, LOAD_BUSY_PROGRESS = 0.9f;
    const float ProgressSeconds = 0.4f, IntroFadeSeconds = 0.3f;

    IEnumerator<Wait> DoLoadAsync()
    {
        yield return Wait.For(MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Loading, AssetAddressConstants.Menu_LoadingBar, new LoadingBarMenu.InitData("[LOADING_ASSETS...]")));
        var loading = MenuSystem.Get(MenuSystem.LayerType.Loading)!;
        loading.TryGetMenu<LoadingBarMenu>(out var bar);
        ConversationMenu.CloseCurrent();
        yield return Wait.For(SystemUtility.CleanUpMemory(forceUpdate: false));
        if (GetCurrentBattleData is { EnvironmentId: >= 0 } battle)
            yield return Wait.For(new BattlePlace(this).LoadAsync(battle, loading, bar));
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

    internal IEnumerable<PuzzleCharacter> Enemies => GameInstance.PuzzleCharacters.Where(character => !character.IsPlayer);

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
            Guide.Initialise();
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
        // The game was closed between two enemies.
        if (EnemyCharacter.IsDead && GameInstance.GetNumEnemiesRemaining() > 0) UI.ExpectNextEnemy(true, TurnTransitionSeconds);
        var room = InstanceMenuController?.ClientGameRoom as ClientRoom_Instance;
        if (room?.AlreadyComplete == true)
        {
            if (GameInstance.GameRewards == null)
                throw new InvalidOperationException("Game Rewards have not been registered, but we're set to complete?");
            GameVictory = room.GameResultWasVictory;
            ChangeState(BaseGameState.GameComplete);
        }
        else if (PlayerCharacter.IsDead) Revival.Begin();
        else if (Game.AvaliableAltars != null) ChangeState(BaseGameState.SelectDungeonAltar);
        else if (IsRestOpen(room)) Stops.OfferPotions();
        else
        {
            BeginPlaying();
            // The game was closed between the enemy's announcement and its entry.
            if (EnemyCharacter.IsDead && Game.QueuedEnemyCharacters.Count > 0) DoNetworkedAction(new BattleActionSetPlayerEnemy(Game));
        }
    }

    /// <summary>Also after a rest before the first move.</summary>
    void BeginPlaying()
    {
        Turns.Begin(Game.ActiveCharacter == PlayerCharacter);
        base.GameInitialised();
    }

    bool IsRestOpen(ClientRoom_Instance? room) => room switch
    {
        ClientRoom_InstanceLiveEvent liveEvent => EnemyCharacter.IsDead || liveEvent.ShowPotionsOnBattleInitialised,
        ClientRoom_InstanceRuleSetAdventureEvent { AdventureEventData: { HealingPotions: true } or { MagicCrystals: true } } adventure =>
            EnemyCharacter.IsDead || adventure.ShowPotionsOnBattleInitialised,
        _ => false,
    };
}
