using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Shows one game of gems and lets the player play it. The rules run in <see cref="GameInstance"/>, here as on the server;
/// this takes their actions one by one, when the last one has been shown.</summary>
public abstract partial class PuzzleGameController<TPuzzleGame, TPuzzleInstance> : StateMachineMenu, IGameController, IBoardLocatorEffect
    where TPuzzleGame : PuzzleGame
    where TPuzzleInstance : PuzzleInstance
{
    OnEnterStateDelegate[]? onEnterState;
    OnUpdateStateDelegate[]? onUpdateState;
    OnExitStateDelegate[]? onExitState;
    float initialBattleSpeed;
    Action? onIncapacitatedTimerFinish;

    // What the template gives.

    /// <summary>Show the board and the world.</summary>
    public required RawImage UI3DRawImage { get; init; }
    public RawImage? World3DRawImage { get; init; }
    public AspectFitter? GemBoardFitter { get; init; }
    public required InputHandler3DUI InputHandler { get; init; }
    public VyrnToggle? SpeedToggle { get; init; }
    public Label? SpeedToggleLabel { get; init; }
    public VyrnToggle? AutoPlayToggle { get; init; }
    public Image? AutoPlayCountdownTimer { get; init; }
    public VyrnButton? UndoButton { get; init; }

    // What the room gives.

    public PuzzleBoardDisplay GamePuzzleBoard { get; private set; } = null!;
    public Camera UICamera { get; private set; } = null!;
    public Camera UI3DCamera { get; private set; } = null!;
    public Camera? WorldSpaceCamera { get; private set; }

    public long MemberId { get; set; }
    public TPuzzleInstance GameInstance { get; private set; } = null!;

    /// <summary>The player's own.</summary>
    public TPuzzleGame Game { get; private set; } = null!;

    /// <summary>None for players.</summary>
    public abstract GameCheatMenu? CheatMenu { get; }

    /// <summary>Those of the game, once it is there.</summary>
    protected internal GameVariables Variables { get; private set; } = GameVariables.Inst;

    /// <summary>The game was under way already, so that its gems lie in their places.</summary>
    public bool RejoinedGame { get; protected set; }
    public bool GameVictory { get; set; }
    public PerformanceRecorder? PerformanceRecorder { get; set; }

    /// <summary>Also that of the board and the interface.</summary>
    internal Show Show { get; } = new();
    public bool Busy => !Show.IsFree(Part.Busy);

    public BaseGameState CurrentState { get; set; } = BaseGameState.None;
    public BaseGameState LastState { get; set; } = BaseGameState.None;
    internal float IncapacitatedTimer { get; private set; }

    public bool AllowInput => CurrentState == BaseGameState.PlayerInput && !ignoreInputFrame && Show.IsFree(Part.Busy | Part.Gems)
        && HasOpponent
        // What waits may use the last move.
        && (Game.TimedPuzzleBoard != null || !HasPendingAction);

    /// <summary>A move without one would come after what the server has decided meanwhile.</summary>
    protected virtual bool HasOpponent => true;
    public bool IsGameOver => CurrentState == BaseGameState.GameComplete;
    public override bool IsLostWhenLeft => !IsGameOver;
    /// <summary>Once it is over, the word for how it ended is about to come on the right.</summary>
    public override bool SendsNoticesLeft => IsGameOver;
    public bool IsCoOp => GameInstance.Coop;
    public PuzzleInstanceRoomController<TPuzzleGame, TPuzzleInstance>? InstanceMenuController =>
        Owner?.GetCurrentRoomController() as PuzzleInstanceRoomController<TPuzzleGame, TPuzzleInstance>;

    protected override void OnCreated()
    {
        PerformanceRecorder = Object.AddComponent<PerformanceRecorder>();
        base.OnCreated();
    }

    protected override void OnDestroyed()
    {
        TimeManager.ResetTimeScale();
        GameNotificationMenu.EnableNotificationContext(heldBack);
        CleanUpAssets();
        CleanUpScene();
        if (GameInstance != null!)
        {
            UnsubscribeFromLuaEvents();
            GameInstance.CleanUpGames();
        }
        PerformanceRecorder = null;
        ObjectPoolController.DestroyAllPools();
        base.OnDestroyed();
    }

    protected virtual void CleanUpAssets() { }

    /// <summary>Whoever leaves takes the room along, and with it the board, while this menu still fades.</summary>
    protected override void OnUpdate()
    {
        if (GamePuzzleBoard.Exists()) base.OnUpdate();
    }

    /// <summary>The room hands over the board, and then starts the game with <see cref="InitGame"/>.</summary>
    /// <exception cref="InvalidOperationException">The player is in another kind of room.</exception>
    public override void LoadData(MenuData? menuData)
    {
        if (InstanceMenuController is not { } room) throw new InvalidOperationException("Not in the correct room for the game!");
        SpeedToggle?.Object.SetActive(
            (UserPreferences.Application.AllowGameCheats || Variables.AllowBattleSpeedUp)
                && NetMember?.IsAccountFlagSet(AccountFlag.BattleSpeedUpUnlocked) == true);
        SpeedToggle?.SetIsOnWithoutNotify(UserPreferences.PuzzleGame.PuzzleGameResolutionSpeedUpEnabled);
        ShowSpeed();
        initialBattleSpeed = UserPreferences.PuzzleGame.PuzzleGameResolutionSpeed;
        room.InitialisePuzzleGameController(this);
    }

    public override void OnPop()
    {
        if (UserPreferences.PuzzleGame.PuzzleGameResolutionSpeed != initialBattleSpeed)
            Owner?.GetCurrentRoomController()?.OnControllerEvent(
                this, MenuMessages.TellSettings.Name, new SettingsDataUtility.SetingsAnalyticsData());
        if (GameVictory) MenuSystem.Get(MenuSystem.LayerType.Primary)?.SendControllerEventToCurrentMenus("BattleComplete");
        AudioManager.SetGameState("Menu");
        base.OnPop();
    }

    public void SetBoardInformation(PuzzleBoardDisplay puzzleBoard, Camera uiCamera, Camera? worldCamera, Camera ui3dCamera)
    {
        GamePuzzleBoard = puzzleBoard;
        UICamera = uiCamera;
        WorldSpaceCamera = worldCamera;
        UI3DCamera = ui3dCamera;
        puzzleBoard.Show = GameUI.Show = Show;
        InputHandler.UI3DCamera = ui3dCamera;
        UI3DRawImage.Object.AddComponent(new CameraPicture
        {
            Camera = ui3dCamera,
            TextureChanged = static board => GameManager.SetRenderTextureForRenderSpace(ClientConstants.RenderSpace.UI3D, board),
        });
        InputHandler.RenderTextureSelectable = UI3DRawImage.Object.AddComponent(
            new BoardSelectable { InputHandler = InputHandler, Board = puzzleBoard, FindChosen = () => selectedGem.IfExists() });
        InitialSelection = UI3DRawImage.Rectangle;
    }

    public virtual void InitGame(long memberId, TPuzzleInstance gameInstance)
    {
        MemberId = memberId;
        ChangeState(BaseGameState.InitialisingBoard);
        GamePuzzleBoard.Init(OnGemDragged, OnGemSelected, OnGemDropped, OnSetGemHighlighted);
        GamePuzzleBoard.SetBoardActive(false, 0, 1);
        GameInstance = gameInstance;
        Variables = gameInstance.Variables;
        var game = gameInstance.GetPuzzleGameByMemberId(memberId)
            ?? throw new InvalidOperationException($"Our member id ({memberId}) does not existing in the returned games??");
        Game = game as TPuzzleGame ?? throw new InvalidOperationException($"Could not convert game to type {typeof(TPuzzleGame).Name}");
        if (Game.PuzzleBoard == null!) throw new InvalidOperationException("The Game does not have a board?");
        DisplayAutoPlayToggle();
        DisplayUndoButton();
        RefreshUndoButton();
        SubscribeToLuaEvents(gameInstance.LuaManager.GetVM(Game.PuzzleGameId));
        Object.AddComponent(new GemStick(this, GamePuzzleBoard, InputHandler, Drag)
        {
            CanMove = () => CanPlayerMakeMove(ignoreAreGemsMoving: true), IsTimeRunning = () => IsMoveTimerRunning,
            GiveUp = ReturnDraggedGem,
        });
    }

    /// <summary>Lets them fall into their cells.</summary>
    public virtual void LoadInGems() => GamePuzzleBoard.PlaceGems(Game.BoardState, GameInitialised, dropGems: !RejoinedGame);

    public virtual void IntroStarted() { }

    protected virtual void GameInitialised()
    {
        ChangeState(BaseGameState.PlayerInput);
        RefreshUndoButton();
        OnPlayerTurnStart();
    }

    protected virtual void OnPlayerTurnStart() { }

    // The scripts of the game tell what only the screen needs to know.

    protected virtual void SubscribeToLuaEvents(TWScript luaVM) { }
    protected virtual void UnsubscribeFromLuaEvents() { }

    // What other menus do to this one.

    /// <summary>A menu that closes above the game leaves the player in its room, though the hub may lie below.</summary>
    public override int GetMenuRoomRequest() => InstanceMenuController?.RoomType ?? base.GetMenuRoomRequest();

    public override void OnEnter()
    {
        if (CurrentState == BaseGameState.ResolvingActions) TimeManager.timeScale = UserPreferences.PuzzleGame.PuzzleGameResolutionSpeed;
        base.OnEnter();
    }

    public override void OnExit(bool willBePoppedOrReplaced)
    {
        InputHandler.ClearCurrentPointerId();
        ReturnDraggedGem();
        TimeManager.ResetTimeScale();
        base.OnExit(willBePoppedOrReplaced);
    }

    /// <summary>"Back" takes a swap back; it never closes the game.</summary>
    public override bool OnControllerEvent(string message, object? data)
    {
        if (message != ControllerEvent_Back) return base.OnControllerEvent(message, data);
        if (MenuSystem.IsButtonPress(data) && UndoButton is { Interactable: true, Object.ActiveInHierarchy: true }) ButtonUndoSwap();
        return true;
    }

    // The states. An entry of the base that does nothing is there for the games that are built on it.

    public override int CurrentStateIndex { get => (int)CurrentState; set => CurrentState = (BaseGameState)value; }
    public override int LastStateIndex { get => (int)LastState; set => LastState = (BaseGameState)value; }

    public override OnEnterStateDelegate?[] OnEnterStateFunctions => onEnterState ??=
    [
        InitialisingBoard_OnEnter, PlayerInput_OnEnter, ResolvingActions_OnEnter, GameComplete_OnEnter, PlayerIncapacitated_OnEnter,
        TargetSelect_OnEnter, SelectDungeonAltar_OnEnter, Rest_OnEnter,
    ];

    public override OnUpdateStateDelegate?[] OnUpdateStateFunctions => onUpdateState ??=
    [
        InitialisingBoard_Update, PlayerInput_Update, ResolvingActions_Update, GameComplete_Update, PlayerIncapacitated_Update,
        TargetSelect_Update, SelectDungeonAltar_Update, Rest_Update,
    ];

    public override OnExitStateDelegate?[] OnExitStateFunctions => onExitState ??=
    [
        InitialisingBoard_OnExit, PlayerInput_OnExit, ResolvingActions_OnExit, GameComplete_OnExit, PlayerIncapacitated_OnExit,
        TargetSelect_OnExit, SelectDungeonAltar_OnExit, Rest_OnExit,
    ];

    public void ChangeState(BaseGameState newState) => ChangeState((int)newState);

    /// <param name="duration">Seconds; 0 and less lasts until something else changes the state.</param>
    public void SetPlayerIncapacitated(float duration, Action? onIncapcitatedTimerFinish)
    {
        IncapacitatedTimer = duration;
        onIncapacitatedTimerFinish = onIncapcitatedTimerFinish;
        ChangeState(BaseGameState.PlayerIncapacitated);
    }

    protected virtual void InitialisingBoard_OnEnter() { }
    protected virtual void InitialisingBoard_Update() { }
    protected virtual void InitialisingBoard_OnExit() { }

    protected virtual void ResolvingActions_OnEnter() => TimeManager.timeScale = UserPreferences.PuzzleGame.PuzzleGameResolutionSpeed;
    protected virtual void ResolvingActions_Update() => ResolvePuzzleBoardActionsUpdate();
    protected virtual void ResolvingActions_OnExit()
    {
        TimeManager.timeScale = 1;
        Shake.End();
    }

    /// <summary>Alone nobody gets up by waiting.</summary>
    protected virtual void PlayerIncapacitated_OnEnter()
    {
        if (!IsCoOp) IncapacitatedTimer = 0;
    }

    protected virtual void PlayerIncapacitated_Update()
    {
        ResolvePuzzleBoardActionsUpdate();
        if (IncapacitatedTimer <= 0) return;
        // The server measures the same time, which goes no faster for players who watch their battles at double speed.
        IncapacitatedTimer -= Engine.Clock.RealDelta;
        if (IncapacitatedTimer > 0) return;
        if (onIncapacitatedTimerFinish != null) onIncapacitatedTimerFinish();
        else ChangeState(BaseGameState.PlayerInput);
    }

    protected virtual void PlayerIncapacitated_OnExit() { }

    protected virtual void TargetSelect_OnEnter() { }
    protected virtual void TargetSelect_Update() => ChangeState(BaseGameState.PlayerInput);
    protected virtual void TargetSelect_OnExit() { }

    protected virtual void SelectDungeonAltar_OnEnter() { }
    protected virtual void SelectDungeonAltar_Update() => ResolvePuzzleBoardActionsUpdate();
    protected virtual void SelectDungeonAltar_OnExit() { }

    protected virtual void Rest_OnEnter() { }
    protected virtual void Rest_Update() => ResolvePuzzleBoardActionsUpdate();
    protected virtual void Rest_OnExit() { }

    // Places on the board's picture.

    public PuzzleGem? GetGem(Point point) => GamePuzzleBoard.GetGem(point);
    public PuzzleGem? GetGem(int id) => GamePuzzleBoard.GetGem(id);
    public PuzzleGem?[,]? GetBoardGems() => GamePuzzleBoard.PuzzleBoardGems;
    public SceneObject GetPuzzleBoardImageObject() => UI3DRawImage.Object;
    public RectTransform GetScreenRectTransform() => Rectangle!;

    public PuzzleGemData MakeDummyGemData(int gemType) => gemType <= -1
        ? throw new ArgumentOutOfRangeException(
            nameof(gemType),
            $"[MakeDummyGemData] Cannot pass {gemType} into this function, as this will cause the server and client to become desync'd!")
        : Game.InvokeCreateGem(0, 0, gemType, gemLevel: 0, gemMultiplier: 0, isBoardInitialisation: false);

    public bool CanGemActivate(PuzzleGemData gem) => Game.InvokeCanGemActivate(gem);

    public Vector3 TransformUI3DRenderTextureSpaceToLocalSpace(Transform objTransform, Transform toLocalSpaceTransform) =>
        RenderTextureUtility.TransformRenderTextureSpaceToLocalSpace(
            UI3DCamera, UI3DRawImage.Rectangle!, objTransform, toLocalSpaceTransform);

    public Vector3 TransformWorldSpaceRenderTextureSpaceToLocalSpace(Transform objTransform, Transform toLocalSpaceTransform) =>
        RenderTextureUtility.TransformRenderTextureSpaceToLocalSpace(
            WorldSpaceCamera, (World3DRawImage?.Rectangle ?? Rectangle)!, objTransform, toLocalSpaceTransform);

    /// <summary>The lower middle of a cell.</summary>
    public Vector3 GetGemRenderTexturePosition(int x, int y)
    {
        var cell = UI3DRawImage.Rectangle!.Size / new Vector2(Game.PuzzleBoard.BoardWidth, Game.PuzzleBoard.BoardHeight);
        return new Vector3((x + 0.5f) * cell.X, y * cell.Y, 0);
    }

    public Vector3 GetGemRenderTexturePositionFromId(int gemId)
    {
        Game.GetBoardPositionFromId(gemId, out var x, out var y);
        return GetGemRenderTexturePosition(x, y - 1);
    }

    /// <summary>Where on the screen a point of the board is seen.</summary>
    public Vector2 GetUI3DScreenSpacePoint(Vector3 worldPosition)
    {
        var seen = RenderTextureUtility.GetScreenSpacePoint(UI3DCamera, UI3DRawImage.Rectangle!, worldPosition);
        return new Vector2(seen.X, seen.Y);
    }
}
