namespace Ostrevan.Client;

public sealed class ClientRoom_EventSiege(Client client, long roomId, Blob? joinData, Blob refreshData)
    : ClientRoom_Event(client, roomId, joinData, refreshData)
{
    public override int RoomType => (int)Ostrevan.RoomType.EventSiege;

    public override SyncInfo<List<ResourceChange>> Do_PurchaseShopCache(int shopCacheTier) => Buy(Requests.BuySiegeProduct, shopCacheTier);

    protected override LiveEventRoomInfo UnpackRoomInfo(Blob refreshData) => refreshData.UnpackObject<SiegeRoomInfo>();
}
