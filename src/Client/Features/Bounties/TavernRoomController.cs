namespace Ostrevan.Client;

/// <summary>Answers the menus of the citadel.</summary>
public sealed class TavernRoomController : AnchorRoomController
{
    /// <summary>None before the room is entered.</summary>
    public ClientRoom_Tavern? TavernRoom { get; private set; }

    public override int RoomType => (int)Ostrevan.RoomType.Tavern;
    public override AnchorTabType CurrentTab => AnchorTabType.Tavern;

    public override void EnterRoom(ReltorClientRoom clientRoom)
    {
        NetClientRoom = clientRoom;
        TavernRoom = ValidateRoomType<ClientRoom_Tavern>(explicitCheck: false);
    }

    public override void OnControllerEvent(VyrnMenu? menu, string message, object? data)
    {
        switch (message, data)
        {
            case ("ShowDailyBounties", _): MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_DailyBounties); break;
            case ("SelectDailyBounty", (int slot, int choice, string task, int gems)):
                Send(menu, room => room.Do_SelectDailyBounty(slot, choice, task, NetMember!.BountyTokens, gems));
                break;
            case ("CollectDailyBountyRewards", int count): Send(menu, room => room.Do_CollectDailyBountyRewards(count)); break;
            case ("AbandonDailyBounty", (string task, Action onAnswered)): ConfirmAbandon(menu, task, onAnswered); break;
            case ("SelectDailyBounty" or "CollectDailyBountyRewards", _): throw new ArgumentException($"Unknown data: {data}");
            case ("AbandonDailyBounty", _): throw new ArgumentException($"[{message}] Unknown data type: {data?.GetType().Name}");
            default: base.OnControllerEvent(menu, message, data); break;
        }
    }

    void ConfirmAbandon(VyrnMenu? menu, string task, Action onAnswered) => MessageDialog.ShowMessage(
        "[ARE_YOU_SURE_HEADER]", LocalizationManager.GetText("[ABANDON_DAILY_BOUNTY_CONFIRM]", TaskData.GetTaskName(task).Localize()), "[CANCEL_HEADER]", "[ABANDON_HEADER]", answer =>
        {
            onAnswered();
            if (answer == MessageDialog.Result.Accept) Send(menu, room => room.Do_AbandonDailyBounty(task));
        });

    void Send(VyrnMenu? menu, Func<ClientRoom_Tavern, SyncInfo> request) =>
        OnDoSyncInfo(menu, request(TavernRoom!), deactivateMenuUntilComplete: true, expectedRoomReload: false);
}
