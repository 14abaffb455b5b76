using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The room of a battle. It brings the board along.</summary>
public sealed class BattleInstanceRoomController : PuzzleInstanceRoomController<BattleGame, BattleInstance>
{
    protected override string MenuPrefabAddress => "PuzzleBattleGame/PF_BattleGameController";

    public ClientRoom_Instance? ClientInstanceRoom => NetClientRoom as ClientRoom_Instance;

    [Template(AssetAddressConstants.MenuController_BattlePuzzleGame)]
    static SceneObject Build()
    {
        var (scene, board, camera) = BoardScene.Build();
        return new SceneObject("BattleRoom") { new BattleInstanceRoomController { GamePuzzleBoard = board, UI3DCamera = camera }, scene };
    }

    /// <summary>A battle without the hub below it was under way before.</summary>
    public override TaskHandle PushBaseMenu()
    {
        var isRejoining = MenuSystem.Get(MenuSystem.LayerType.Primary)?.HasMenuOfType<AnchorBase>() != true;
        return MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Primary, MenuPrefabAddress, new BattleGameController.InitData { RejoiningBattle = isRejoining });
    }

    protected override void LoadExtraMenuData() =>
        GameController!.InitGame(NetMember!.MemberId, ClientGameRoom!.GetPuzzleInstance());
}
