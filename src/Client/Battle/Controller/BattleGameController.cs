using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The battle: the board between the hero and the foe, and what surrounds it.</summary>
public sealed partial class BattleGameController : PuzzleGameController<BattleGame, BattleInstance>
{
    const string RETREAT_MESSAGE_DIALOG_TAG = "RetreatBattle";

    SceneObject? stage;
    string? environmentSceneName;

    public required PuzzleBattleUI UI { get; init; }

    public BattleCharacterController? PlayerBattleCharacter { get; private set; }
    public BattleCharacterController? EnemyBattleCharacter { get; private set; }

    /// <summary>A blow or a spell is under way.</summary>
    bool BattleAnimationsPlaying { get; set; }
    public override bool Busy => base.Busy || BattleAnimationsPlaying;
    public bool CanRetreat { get; set; }

    PuzzleCharacter PlayerCharacter => Game.PlayerCharacter;
    PuzzleCharacter EnemyCharacter => Game.EnemyCharacter;

    public override RectTransform? GetBoardRectTransform() => UI3DRawImage.Rectangle;

    public override void LoadData(MenuData? menuData)
    {
        RejoinedGame = menuData is InitData { RejoiningBattle: true };
        base.LoadData(menuData);
        Engine.Tasks.Start(DoLoadAsync(), under: Owner!.Object);
    }

    public override void InitGame(long memberId, BattleInstance gameInstance)
    {
        // The state in which the battle is now comes first.
        if (gameInstance.PopAction() is not PuzzleInstanceAction_Reset) throw new InvalidOperationException("expecting a reset to start with!");
        base.InitGame(memberId, gameInstance);
    }

    IEnumerator<Wait> DoLoadAsync()
    {
        yield return Wait.For(MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Loading, "PF_LoadingBarMenu", new LoadingBarMenu.InitData("[LOADING_ASSETS...]")));
        var environment = GameInstance.BattleInformation?.EnvironmentId ?? -1;
        if (environment >= 0)
        {
            environmentSceneName = AssetAddressUtility.EnvironmentScene(environment);
            MenuEnvironmentController.LoadScene(environment);
            while (!MenuEnvironmentController.IsSceneLoaded()) yield return Wait.NextFrame;
        }
        var gems = GamePuzzleBoard.BeginLoadGemPrefabs();
        while (!Game.CharacterLuaLoaded || !Game.PuzzleBoard.Initialised) yield return Wait.NextFrame;
        yield return Wait.For(gems);
        OnGameStarted();
        while (Busy || PlayerBattleCharacter == null || EnemyBattleCharacter == null) yield return Wait.NextFrame;
        yield return Wait.For(MenuSystem.Get(MenuSystem.LayerType.Loading)!.BeginPopActiveMenu(false, false, AnchorTabType.Count));
        SetAsLoaded();
        Object.SetActive(true);
        LoadInGems();
    }

    /// <summary>Puts the gems above the board and the fighters on the table.</summary>
    protected override void OnGameStarted()
    {
        GamePuzzleBoard.CreateBoard(Game.BoardState, GemBoardFitter, RejoinedGame ? 0 : 1.5f);
        stage = BattleStage.Build(UI3DRawImage.Rectangle!, Game.PuzzleBoard.BoardWidth, Game.PuzzleBoard.BoardHeight).Awaken();
        UI.Initialise(Game);
        BeginLoadCharacter(PlayerCharacter, loaded => PlayerBattleCharacter = loaded);
        BeginLoadCharacter(EnemyCharacter, loaded => EnemyBattleCharacter = loaded);
    }

    void BeginLoadCharacter(PuzzleCharacter character, Action<BattleCharacterController> onLoaded)
    {
        BusyCounter++;
        ClientAssetManager.Inst.BeginLoadPrefab(AssetAddressUtility.CharacterPrefab(DataManager<CharacterData>.Get(character.CharacterProgress!.Id)), template =>
        {
            BusyCounter--;
            if (template == null) return;
            var figure = template.Instantiate();
            var fighter = figure.AddComponent<BattleCharacterController>();
            fighter.Init(character.CharacterId);
            fighter.SetHealth(character.LifePoints.Current);
            onLoaded(fighter);
            PlaceCharacters();
        }, this);
    }

    void PlaceCharacters()
    {
        Place(PlayerBattleCharacter, -1);
        Place(EnemyBattleCharacter, 1);

        static void Place(BattleCharacterController? fighter, int side)
        {
            if (!fighter.Exists()) return;
            (fighter.Transform.LocalPosition, fighter.Transform.LocalAngles) = (new Vector3(side * BattleStage.Apart, 0, 0), new Vector3(0, side * 34, 0));
        }
    }

    protected override void OnRectangleChanged()
    {
        base.OnRectangleChanged();
        UI.Arrange(Rectangle!.Width > Rectangle.Height, 8);
        PlaceCharacters();
    }

    protected override void GameInitialised()
    {
        if (InstanceMenuController?.ClientGameRoom is ClientRoom_Instance { AlreadyComplete: true } room)
        {
            GameVictory = room.GameResultWasVictory;
            ChangeState(BaseGameState.GameComplete);
        }
        else if (PlayerCharacter.IsDead) ChangeState(BaseGameState.PlayerIncapacitated);
        else base.GameInitialised();
    }

    protected override void CleanUpScene()
    {
        stage?.Destroy();
        PlayerBattleCharacter?.Object.Destroy();
        EnemyBattleCharacter?.Object.Destroy();
        environmentSceneName = null;
    }

    public sealed class InitData : MenuData
    {
        /// <summary>The battle was under way when the player came.</summary>
        public bool RejoiningBattle { get; init; }
    }
}
