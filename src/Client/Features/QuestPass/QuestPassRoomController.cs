using static Ostrevan.Client.MenuMessages;

namespace Ostrevan.Client;

/// <summary>Answers the menu of the quest pass.</summary>
public sealed class QuestPassRoomController : AnchorRoomController
{
    /// <summary>None before the room is entered.</summary>
    public ClientRoom_QuestPass? QuestPassRoom => NetClientRoom as ClientRoom_QuestPass;

    public override int RoomType => (int)Ostrevan.RoomType.QuestPass;
    public override AnchorTabType CurrentTab => AnchorTabType.QuestPass;

    public override void EnterRoom(ReltorClientRoom clientRoom)
    {
        base.EnterRoom(clientRoom);
        MenuEnvironmentController.EndCameraTransition();
    }

    static readonly RequestTable<ClientRoom_QuestPass> events = new()
    {
        HubEvents,
        { CollectAllPassRewards, (room, pass) => room.Do_CollectAllBattlePassRewards(pass.ResourceId), WrongData.TypedForMessage },
        { CollectPassReward, (room, reward) => room.Do_CollectBattlePassReward(reward.Pass.ResourceId, reward.Level, reward.IsPremium),
            WrongData.TypedForMessage },
        { UnlockPassLevel, Unlock, WrongData.TypedForMessage },
        {
            UpgradePass, (room, wanted) => room.Do_UpgradeBattlePassType(
                wanted.ActiveBattlePass.ResourceId, (int)wanted.ActiveBattlePass.BattlePassType, (int)wanted.PurchasableBattlePassType),
            WrongData.TypedForMessage
        },
    };

    static SyncInfo Unlock(ClientRoom_QuestPass room, PurchasableItemGeneric level)
    {
        var pass = level.DataObject as BattlePassResource
            ?? throw new ArgumentException($"[{UnlockPassLevel.Name}] Missing Quest Pass object");
        return room.Do_UnlockNextBattlePassLevel(pass.ResourceId, pass.GetCurrentLevel());
    }

    private protected override ControllerEventTable? OwnEvents => events;
}
