namespace Ostrevan.Client;

/// <summary>The room of a game of gems without a battle.</summary>
public sealed class MinigameInstanceRoomController : PuzzleInstanceRoomController<MinigameGame, MinigameInstance>
{
    public override int RoomType => (int)Ostrevan.RoomType.MinigameInstance;
    protected override string MenuPrefabAddress => "PuzzleMinigameGame/PF_MinigameGameController";

    public ClientRoom_MinigameInstance? ClientMinigameRoom => NetClientRoom as ClientRoom_MinigameInstance;

    [Template(AssetAddressConstants.MenuController_MinigamePuzzleGame)]
    static SceneObject Build()
    {
        var (scene, board, camera) = BoardScene.Build();
        return new SceneObject("MinigameRoom")
        {
            new MinigameInstanceRoomController { GamePuzzleBoard = board, UI3DCamera = camera }, scene,
        };
    }

    protected override VyrnMenu.MenuData CreateMenuData(bool isRejoining) =>
        new MinigameGameController.InitData { RejoiningMinigame = isRejoining };
}
