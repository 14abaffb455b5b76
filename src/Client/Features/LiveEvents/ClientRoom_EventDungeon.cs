namespace Ostrevan.Client;

public sealed class ClientRoom_EventDungeon(Client client, long roomId, Blob? joinData, Blob refreshData)
    : ClientRoom_Event(client, roomId, joinData, refreshData)
{
    public override int RoomType => (int)Ostrevan.RoomType.EventDungeon;

    public override SyncInfo<List<ResourceChange>> Do_PurchaseShopCache(int shopCacheTier) =>
        Buy(Requests.BuyEventDungeonProduct, shopCacheTier);

    protected override LiveEventRoomInfo UnpackRoomInfo(Blob refreshData) => refreshData.UnpackObject<EventDungeonRoomInfo>();
}
