namespace Ostrevan;

public static partial class Requests
{
    // Live events.

    public static readonly Request<(long Event, int Tier), ChangeSet> StartLiveEventBattle =
        new("Event_StartActiveEventBattle", MovesPlayer: true);
    public static readonly Request<int, ChangeSet> CollectLiveEventReward = new("Event_CollectRewards");

    /// <summary>The number of the purchase is sent. The answer tells what is sold next, as the room of each kind describes it.</summary>
    public static readonly Request<int, (ChangeSet Changes, LiveEventRoomInfo Room)> BuyLiveEventProduct = new("Event_PurchaseShopCache");

    /// <inheritdoc cref="BuyLiveEventProduct"/>
    public static readonly Request<int, (ChangeSet Changes, SiegeRoomInfo Room)> BuySiegeProduct = new(BuyLiveEventProduct.Name);

    /// <inheritdoc cref="BuyLiveEventProduct"/>
    public static readonly Request<int, (ChangeSet Changes, EventDungeonRoomInfo Room)> BuyEventDungeonProduct =
        new(BuyLiveEventProduct.Name);

    public static readonly Request<(string Type, int[] Ints, string[] Strings, long[] Longs), ChangeSet> CheatInLiveEvent =
        new("Event_DoCheat", ForDevelopers: true);
}
