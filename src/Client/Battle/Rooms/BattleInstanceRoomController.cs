using System.Numerics;
using static Ostrevan.Client.MenuMessages;

namespace Ostrevan.Client;

/// <summary>The room of a battle. It brings the board along, and sends the choices of the player that are no moves.</summary>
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

    protected override VyrnMenu.MenuData CreateMenuData(bool isRejoining) =>
        new BattleGameController.InitData { RejoiningBattle = isRejoining };

    static readonly ControllerEventTable events = new()
    {
        { Revive, (call, answer) => GameOf(call)?.Revival.OnRevivePlayerConfirmation(answer) },
        { ChooseAltar, (call, altar) => GameOf(call)?.Stops.OnDungeonAltarPowerSelected(altar) },
        { ChoosePotions, (call, potions) => GameOf(call)?.Stops.OnPotionsSelected(potions) },
        GuideEvents,
    };

    private protected override ControllerEventTable? OwnEvents => events;

    static BattleGameController? GameOf(ControllerEvent call) =>
        ((BattleInstanceRoomController)call.Controller).GameController as BattleGameController;
}
