namespace Ostrevan.Client;

/// <summary>The shop's deals of the day. Everything else is bought in any room.</summary>
public sealed class ClientRoom_Shop : ClientRoom
{
    public ClientRoom_Shop(Client client, long roomId, Blob refreshData)
        : base(client, roomId) => NetRoomInfo = refreshData.UnpackObject<ShopRoomInfo>();

    public ShopRoomInfo NetRoomInfo { get; }
    public override int RoomType => (int)Ostrevan.RoomType.Shop;

    public SyncInfo<List<ResourceChange>> Do_PurchaseDailyDeal(DailyDealResource deal) =>
        Request(Requests.BuyDailyDeal, (deal.DealIndex, deal.DealId, deal.IsVIPDeal, deal.ResourceId), ApplyAndCount);

    public SyncInfo<List<ResourceChange>> Do_ResetDailyDeals(ShownPrice shown = default) =>
        Change(Requests.RedrawDailyDeals, shown);

    /// <summary>The result also tells why there is nothing to collect.</summary>
    public SyncInfo<PurchaseResult> Do_CollectDailyRewards() => Request(Requests.CollectDailyRewards, result =>
    {
        if (result.ChangeSet != null) ApplyAndCount(result.ChangeSet);
        return result;
    });
}
