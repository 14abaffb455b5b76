namespace Ostrevan.Client;

// From the way into the room to the first move.
public sealed partial class MinigameGameController
{
    const float LOAD_SCENE_PROGRESS = 0.5f, LOAD_SPELLS_PROGRESS = 0.6f, LOAD_LUA_PROGRESS = 0.7f, LOAD_BOARD_PROGRESS = 0.75f,
        LOAD_BUSY_PROGRESS = 0.9f;
    const float ProgressSeconds = 0.4f, IntroFadeSeconds = 0.3f;

    public override void LoadData(MenuData? menuData)
    {
        RejoinedGame = menuData is InitData { RejoiningMinigame: true };
        base.LoadData(menuData);
        Engine.Tasks.Start(DoLoadAsync(), under: Owner!.Object);
    }

    /// <exception cref="InvalidOperationException">The server has not sent the game.</exception>
    public override void InitGame(long memberId, MinigameInstance gameInstance)
    {
        AudioManager.Battle = AudioManager.Battle with { playerHealth = 1, enemyHealth = 1 };
        if (gameInstance.PopAction() is not PuzzleInstanceAction_Reset)
            throw new InvalidOperationException("expecting a reset to start with!");
        if (gameInstance.MinigameInformation is { } minigame) AudioManager.SetAudioEnvironment(minigame.EnvironmentId);
        base.InitGame(memberId, gameInstance);
        UI.InitialiseUI(NetClient);
        if (NetMember is { IsDeveloper: true }) cheatMenu = Object.AddComponent(new MinigameGameCheatMenu(this));
    }

    IEnumerator<Wait> DoLoadAsync()
    {
        yield return Wait.For(MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Loading, AssetAddressConstants.Menu_LoadingBar, new LoadingBarMenu.InitData("[LOADING_ASSETS...]")));
        MenuSystem.Get(MenuSystem.LayerType.Loading)!.TryGetMenu<LoadingBarMenu>(out var bar);
        BoardPartsControllers.SetAlpha(0);
        ConversationMenu.CloseCurrent();
        yield return Wait.For(SystemUtility.CleanUpMemory(forceUpdate: false));
        if (GetCurrentMinigameData is { EnvironmentId: >= 0 } minigame)
        {
            MenuEnvironmentController.LoadScene(minigame.EnvironmentId);
            while (!MenuEnvironmentController.IsSceneLoaded())
            {
                bar?.Set(MenuEnvironmentController.SceneLoadedPercent() * LOAD_SCENE_PROGRESS);
                yield return Wait.NextFrame;
            }
            MenuEnvironmentController.SetFog(isSimple: false);
            if (!AudioManager.isBattlePlaying) AudioManager.SetState("BattleWinLoss", "None");
        }
        bar?.BeginSetProgress(LOAD_SPELLS_PROGRESS, ProgressSeconds);
        var gems = GamePuzzleBoard.BeginLoadGemPrefabs();
        bar?.BeginSetProgress(LOAD_LUA_PROGRESS, ProgressSeconds);
        yield return Wait.Until(() => Game.PuzzleBoard.Initialised);
        bar?.BeginSetProgress(LOAD_BOARD_PROGRESS, ProgressSeconds);
        yield return Wait.For(gems);
        OnGameStarted();
        bar?.BeginSetProgress(LOAD_BUSY_PROGRESS, ProgressSeconds);
        yield return Wait.While(() => Busy);
        yield return Wait.For(OpenAsync(bar));
    }

    protected override void OnGameStarted()
    {
        base.OnGameStarted();
        UI.Initialise(GameInstance, Game);
    }

    public override void LoadInGems()
    {
        BoardPartsControllers.BeginFade(0, 1, IntroFadeSeconds);
        base.LoadInGems();
    }

    /// <summary>Who comes back to a game that is over sees how it has ended.</summary>
    protected override void GameInitialised()
    {
        HoldNewsBack();
        if ((InstanceMenuController as MinigameInstanceRoomController)?.ClientMinigameRoom is not { AlreadyComplete: true } room)
        {
            base.GameInitialised();
            return;
        }
        GameVictory = room.GameResultWasVictory;
        if (GameInstance.GameRewards != null)
        {
            ChangeState(BaseGameState.GameComplete);
            return;
        }
        Debug.LogError("Game Rewards have not been registered, but we're set to complete?");
        ResultMessage.BeginShowResultMessage(GameVictory, _ => Results.Leave());
    }
}
