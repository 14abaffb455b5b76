namespace Ostrevan.Client;

/// <summary>Answers the menus of the shop: here one buys the deals of the day and takes its gifts.</summary>
public sealed class ShopRoomController : RoomController
{
    public const string MESSAGE_PURCHASE_DAILY_DEAL = "PurchaseDailyDeal";
    public const string MESSAGE_RESET_DAILY_DEAL = "ResetDailyDeal";
    public const string MESSAGE_COLLECT_DAILY_REWARDS = "CollectDailyRewards";

    /// <summary>None before the room is entered.</summary>
    public ClientRoom_Shop? ShopRoom { get; private set; }

    public override int RoomType => (int)Ostrevan.RoomType.Shop;

    public override void EnterRoom(ReltorClientRoom clientRoom)
    {
        NetClientRoom = clientRoom;
        ShopRoom = ValidateRoomType<ClientRoom_Shop>(explicitCheck: false);
        MenuEnvironmentController.EndCameraTransition();
    }

    public override TaskHandle PushBaseMenu() => MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_AnchorBase);

    public override void ExitRoom(int newRoomType)
    {
        base.ExitRoom(newRoomType);
        MenuEnvironmentController.BeginCameraTransition();
    }

    public override void OnControllerEvent(VyrnMenu? menu, string message, object? data)
    {
        if (message is MESSAGE_PURCHASE_DAILY_DEAL or MESSAGE_RESET_DAILY_DEAL or MESSAGE_COLLECT_DAILY_REWARDS)
        {
            if (FindRequest(message, data) is { } request) OnDoSyncInfo(menu, request, deactivateMenuUntilComplete: true, expectedRoomReload: false);
        }
        else base.OnControllerEvent(menu, message, data);
    }

    /// <summary>None for a deal that has not been drawn.</summary>
    SyncInfo? FindRequest(string message, object? data) => message switch
    {
        MESSAGE_RESET_DAILY_DEAL => ShopRoom!.Do_ResetDailyDeals(),
        MESSAGE_COLLECT_DAILY_REWARDS => ShopRoom!.Do_CollectDailyRewards(),
        _ => data is PurchasableDailyDeal { DealResource: { } deal } ? ShopRoom!.Do_PurchaseDailyDeal(deal) : null,
    };
}
