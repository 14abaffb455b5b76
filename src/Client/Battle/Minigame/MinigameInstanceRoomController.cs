namespace Ostrevan.Client;

/// <summary>The room of a game of gems without a battle.</summary>
public sealed class MinigameInstanceRoomController : PuzzleInstanceRoomController<MinigameGame, MinigameInstance>
{
    const int MaxPlayers = 4;

    public override int RoomType => (int)Ostrevan.RoomType.MinigameInstance;
    protected override string MenuPrefabAddress => "PuzzleMinigameGame/PF_MinigameGameController";

    public ClientRoom_MinigameInstance? ClientMinigameRoom => NetClientRoom as ClientRoom_MinigameInstance;

    [Template(AssetAddressConstants.MenuController_MinigamePuzzleGame)]
    static SceneObject Build()
    {
        var (scene, board, camera) = BoardScene.Build();
        return new SceneObject("MinigameRoom") { new MinigameInstanceRoomController { GamePuzzleBoard = board, UI3DCamera = camera }, scene };
    }

    /// <summary>A game without the hub below it was under way before.</summary>
    public override TaskHandle PushBaseMenu()
    {
        var isRejoining = MenuSystem.Get(MenuSystem.LayerType.Primary)?.HasMenuOfType<AnchorBase>() != true;
        return MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Primary, MenuPrefabAddress, new MinigameGameController.InitData { RejoiningMinigame = isRejoining },
            menu => menu?.OpenOrUpdateOnlineSession(MaxPlayers));
    }

    protected override void LoadExtraMenuData()
    {
        GameController!.InitGame(NetMember!.MemberId, ClientGameRoom!.GetPuzzleInstance());
        if (!AudioManager.isBattlePlaying) AudioManager.UpdateBattleProgress();
    }
}
