namespace Ostrevan.Client;

public static partial class MenuMessages
{
    // Live events.

    public static readonly MenuMessage<long> StartLiveEventBattle = new("LiveEvent_StartBattle");
    public static readonly MenuMessage<int> CollectLiveEventReward = new("LiveEvent_CollectRewards");
    public static readonly MenuMessage<string> BuyLiveEventProduct = new("LiveEvent_PurchaseProduct");
}
