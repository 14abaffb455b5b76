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
        { UnlockPassLevel, (room, level) => room.Do_Purchase(level, count: 1), WrongData.TypedForMessage },
        { UpgradePass, (room, wanted) => room.Do_Purchase(wanted, count: 1), WrongData.TypedForMessage },
    };

    private protected override ControllerEventTable? OwnEvents => events;
}
