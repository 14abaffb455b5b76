using static Ostrevan.Client.MenuMessages;

namespace Ostrevan.Client;

/// <summary>Answers the menus of the shop: here one buys the deals of the day and takes its gifts.</summary>
public sealed class ShopRoomController : RoomController
{
    public override int RoomType => (int)Ostrevan.RoomType.Shop;

    public override void EnterRoom(ReltorClientRoom clientRoom)
    {
        base.EnterRoom(clientRoom);
        MenuEnvironmentController.EndCameraTransition();
    }

    public override void ExitRoom(int newRoomType)
    {
        base.ExitRoom(newRoomType);
        MenuEnvironmentController.BeginCameraTransition();
    }

    private protected override ControllerEventTable OwnEvents => events;

    static readonly RequestTable<ClientRoom_Shop> events = new()
    {
        // A deal that has not been drawn is nobody's.
        { BuyDailyDeal, (room, deal) => deal.DealResource is { } drawn
            ? room.Do_PurchaseDailyDeal(drawn) : null },
        { RedrawDailyDeals, call => call.Controller.Ask((ClientRoom_Shop room) =>
            room.Do_ResetDailyDeals(ShownPrice.Of((call.Data as PurchasableItem)?.GetResourceChanges()))) },
        { CollectDailyRewards, room => room.Do_CollectDailyRewards() },
    };
}
