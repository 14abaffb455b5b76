namespace Ostrevan.Client;

/// <summary>The live events that run. Each kind has a room of its own besides.</summary>
public class ClientRoom_Event : ClientRoom, ISellingRoom
{
    public ClientRoom_Event(Client client, long roomId, Blob? joinData, Blob refreshData) : base(client, roomId)
    {
        NetRoomInfo = UnpackRoomInfo(refreshData);
        if (joinData != null) client.ApplyChanges(joinData);
    }

    public LiveEventRoomInfo NetRoomInfo { get; private set; }
    public override int RoomType => (int)Ostrevan.RoomType.Event;

    public LiveEventData? GetLiveEventOfType(LiveEventType eventType) =>
        NetRoomInfo.ActiveLiveEvents?.FirstOrDefault(running => running.EventType == eventType);

    public SyncInfo<List<ResourceChange>> Do_EventInstanceStart(long eventId, int tier) =>
        Change(Requests.StartLiveEventBattle, (eventId, tier));

    public SyncInfo<List<ResourceChange>> Do_CollectRewards(int collectingRewardTier) =>
        Change(Requests.CollectLiveEventReward, collectingRewardTier);

    public SyncInfo<List<ResourceChange>>? Do_Purchase(PurchasableItem item, int count) =>
        item is PurchasableLiveEventProduct ? Do_PurchaseShopCache() : null;

    /// <summary>The next thing that is for sale.</summary>
    public SyncInfo<List<ResourceChange>> Do_PurchaseShopCache()
    {
        var id = NetRoomInfo.ActiveLiveEvent?.EventId ?? 0;
        var progress = Client.Member!.GetLiveEventProgress(id) ?? throw new InvalidOperationException($"Failed to get event for id {id}");
        return Do_PurchaseShopCache(progress.ShopPurchaseCount);
    }

    /// <param name="shopCacheTier">How often the player has bought there.</param>
    public virtual SyncInfo<List<ResourceChange>> Do_PurchaseShopCache(int shopCacheTier) =>
        Buy(Requests.BuyLiveEventProduct, shopCacheTier);

    protected SyncInfo<List<ResourceChange>> Buy<T>(Request<int, (ChangeSet Changes, T Room)> request, int shopCacheTier)
        where T : LiveEventRoomInfo => Request(request, shopCacheTier, answer =>
        {
            NetRoomInfo = answer.Room;
            return Apply(answer.Changes);
        });

    /// <summary>Runs while the room is made.</summary>
    protected virtual LiveEventRoomInfo UnpackRoomInfo(Blob refreshData) => refreshData.UnpackObject<LiveEventRoomInfo>();

    // For developers.

    public SyncInfo<List<ResourceChange>> Do_EventCheat(string type, int[] ints, string[] strings, long[] longs) =>
        Request(Requests.CheatInLiveEvent, (type, ints, strings, longs), ApplyAndCount);

    public SyncInfo<List<ResourceChange>> Do_EventCheat(string type, params int[] values) => Do_EventCheat(type, values, [], []);
    public SyncInfo<List<ResourceChange>> Do_EventCheat(string type, long value) => Do_EventCheat(type, [], [], [value]);
    public SyncInfo<List<ResourceChange>> Do_EventCheat(string type, string text, long value) => Do_EventCheat(type, [], [text], [value]);
    public SyncInfo<List<ResourceChange>> Do_CheatEnergy(int energy) => Do_EventCheat("Energy", energy);
    public SyncInfo<List<ResourceChange>> Do_CheatScore(int score) => Do_EventCheat("Score", score);
    public SyncInfo<List<ResourceChange>> Do_CheatTier(int newTier) => Do_EventCheat("SetTier", newTier);
}
