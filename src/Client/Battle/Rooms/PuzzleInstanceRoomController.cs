namespace Ostrevan.Client;

/// <summary>The room of a game of gems. It has the board and its camera, and gives both to the menu that shows the game.</summary>
public abstract class PuzzleInstanceRoomController<TPuzzleGame, TPuzzleInstance> : RoomController, IAnchorTabRoomController
    where TPuzzleGame : PuzzleGame
    where TPuzzleInstance : PuzzleInstance
{
    public required PuzzleBoardDisplay GamePuzzleBoard { get; init; }
    public required Camera UI3DCamera { get; init; }

    /// <summary>None for a room of another kind; then the game is played without a server.</summary>
    public IPuzzleRoom<TPuzzleInstance>? ClientGameRoom { get; private set; }
    public PuzzleGameController<TPuzzleGame, TPuzzleInstance>? GameController { get; private set; }

    public override int RoomType => (int)Ostrevan.RoomType.Instance;
    public virtual AnchorTabType CurrentTab => AnchorTabType.QuestMap;

    /// <summary>Of the menu that shows the game.</summary>
    protected abstract string MenuPrefabAddress { get; }

    private protected static ControllerEventTable GuideEvents { get; } = new() { { MenuMessages.ShowAdventurersGuide, ShowGuide } };
    private protected override ControllerEventTable? OwnEvents => GuideEvents;

    public override void EnterRoom(ReltorClientRoom clientRoom)
    {
        NetClientRoom = clientRoom;
        ClientGameRoom = clientRoom as IPuzzleRoom<TPuzzleInstance>;
    }

    /// <summary>A game that neither the hub nor the prologue lies below was under way before.</summary>
    public override TaskHandle PushBaseMenu()
    {
        var primary = MenuSystem.Get(MenuSystem.LayerType.Primary);
        var isRejoining = primary?.HasMenuOfType<AnchorBase>() != true && primary?.HasMenuOfType<PrologueMenu>() != true;
        return MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Primary, MenuPrefabAddress, CreateMenuData(isRejoining),
            menu => menu?.OpenOrUpdateOnlineSession());
    }

    protected abstract VyrnMenu.MenuData CreateMenuData(bool isRejoining);

    public void InitialisePuzzleGameController(PuzzleGameController<TPuzzleGame, TPuzzleInstance> gameController)
    {
        GameController = gameController;
        gameController.SetBoardInformation(GamePuzzleBoard, UiCamera!, ReferenceHandle.Get<Camera>("BaseCamera"), UI3DCamera);
        LoadExtraMenuData();
    }

    /// <summary>The one of the hub has a bar on top that leads away from the game.</summary>
    static void ShowGuide(ControllerEvent call)
    {
        if (((PuzzleInstanceRoomController<TPuzzleGame, TPuzzleInstance>)call.Controller).GameController is { } game)
            MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_AdventurersGuideBattle,
                new AdventurersGuideMenu.InitData(game), game.CloseAtEnd);
    }

    void LoadExtraMenuData()
    {
        GameController!.InitGame(NetMember!.MemberId, ClientGameRoom!.GetPuzzleInstance());
        if (AudioManager.isBattlePlaying) return;
        // The result has music of its own, so that of the menus begins anew after the game.
        AudioManager.isMenuPlaying = false;
        AudioManager.UpdateBattleProgress();
    }
}
