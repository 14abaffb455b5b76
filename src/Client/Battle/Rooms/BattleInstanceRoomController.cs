using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The room of a battle. It brings the board along, and sends the choices of the player that are no moves.</summary>
public sealed class BattleInstanceRoomController : PuzzleInstanceRoomController<BattleGame, BattleInstance>
{
    public const string MESSAGE_REVIVE_PLAYER = "MessageRevivePlayer";
    public const string MESSAGE_DUNGEON_ALTAR_CHOOSEN = "MessageDungeonAltarChoosen";
    public const string MESSAGE_POTIONS_CHOOSEN = "MessagePotionsChoosen";
    SyncInfo? reviveSync;

    protected override string MenuPrefabAddress => "PuzzleBattleGame/PF_BattleGameController";

    public ClientRoom_Instance? ClientInstanceRoom => NetClientRoom as ClientRoom_Instance;

    [Template(AssetAddressConstants.MenuController_BattlePuzzleGame)]
    static SceneObject Build()
    {
        var (scene, board, camera) = BoardScene.Build();
        return new SceneObject("BattleRoom") { new BattleInstanceRoomController { GamePuzzleBoard = board, UI3DCamera = camera }, scene };
    }

    protected override VyrnMenu.MenuData CreateMenuData(bool isRejoining) => new BattleGameController.InitData { RejoiningBattle = isRejoining };

    protected override void LoadExtraMenuData()
    {
        GameController!.InitGame(NetMember!.MemberId, ClientGameRoom!.GetPuzzleInstance());
        if (AudioManager.isBattlePlaying) return;
        AudioManager.isMenuPlaying = false;
        AudioManager.UpdateBattleProgress();
    }

    /// <exception cref="InvalidOperationException">The hero is being revived already.</exception>
    public override void OnControllerEvent(VyrnMenu? menu, string message, object? data)
    {
        switch (message, data)
        {
            case (MESSAGE_REVIVE_PLAYER, _):
                AnswerRevive(data is MessageDialog.Result.Accept);
                break;
            case (MESSAGE_DUNGEON_ALTAR_CHOOSEN, DungeonAltarType altar):
                Send((NetClientRoom as IClientInstanceDungeon)?.Do_SelectDungeonAltarPower(altar));
                break;
            case (MESSAGE_POTIONS_CHOOSEN, LiveEventData.ConsumableType[] potions):
                Send((NetClientRoom as ClientRoom_InstanceLiveEvent)?.Do_UsePotions(potions)
                    ?? (NetClientRoom as ClientRoom_InstanceRuleSetAdventureEvent)?.Do_SelectConsumablePowers(potions));
                break;
            case ("ShowAdventurersGuide", _):
                if (GameController is { } game)
                    MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_AdventurersGuideBattle, new AdventurersGuideMenu.InitData(game));
                break;
            default:
                base.OnControllerEvent(menu, message, data);
                break;
        }
    }

    void AnswerRevive(bool isAccepted)
    {
        if (reviveSync?.GetComplete() == false) throw new InvalidOperationException("trying to dupe revive choice!");
        reviveSync = ClientInstanceRoom!.Do_ConfirmPlayerReviveChoice(
            isAccepted ? ClientRoom_Instance.PLAYER_REVIVE_CODE_CONFIRM : ClientRoom_Instance.PLAYER_REVIVE_CODE_REFUSE);
        Send(reviveSync);
    }

    /// <summary>The battle learns when the server has refused.</summary>
    void Send(SyncInfo? request)
    {
        if (request != null) OnDoSyncInfo(GameController, request, deactivateMenuUntilComplete: true, expectedRoomReload: false);
    }
}
