namespace Ostrevan.Server.Rooms;

/// <summary>The live event that runs: its battles, its rewards, and what it sells. One room lists the events, and each kind has one of its
/// own.</summary>
public sealed class LiveEventRoom : GameRoom
{
    const string Energy = "Energy", Score = "Score", Tier = "SetTier";

    static readonly LiveEventKinds<Action<LiveEventRoom>> counters = new()
    {
        Siege = static room => room.Sell(Requests.BuySiegeProduct, room.Describe<SiegeRoomInfo>),
        Dungeon = static room => room.Sell(Requests.BuyEventDungeonProduct, room.DescribeDungeon),
        KingdomRaid = SellInList,
    };

    readonly LiveEventData data;
    Func<LiveEventRoomInfo> describe = null!;

    public LiveEventRoom(Session session, RoomType type) : base(session)
    {
        RoomType = type;
        if (!Member.HasUnlockedLiveEvents()) throw new RefusedException("[ERROR]");
        var kind = LiveEventRules.FindType(type);
        var now = Member.GetDate();
        data = (kind == null ? Server.LiveEvents.FindRunning(now) : Server.LiveEvents.FindLatest(kind.Value, now))
            ?? throw new RefusedException("[ERROR_EVENT_HAS_FINISHED]");
        Accept(Requests.StartLiveEventBattle, request =>
            Apply(new LiveEventBattles(Played).Start(Session, request.Event, request.Tier)));
        Accept(Requests.CollectLiveEventReward, GiveReward);
        Accept(Requests.CheatInLiveEvent, request => Cheat(request.Type, request.Ints));
        (kind == null ? SellInList : counters[kind.Value])(this);
    }

    public override RoomType RoomType { get; }

    PlayedLiveEvent Played => new(Member, data);

    public static bool IsOf(RoomType type) =>
        type == RoomType.Event || LiveEventRules.FindType(type) is { } kind && LiveEventRules.Of[kind].IsPlayed;

    /// <summary>Whoever comes for the first time begins the event.</summary>
    public override Blob? Welcome()
    {
        if (Member.GetLiveEventProgress(data.EventId) == null)
            return Blob.Of(Apply(
                LiveEventProgressResource.Create(data.EventId, data.StartingMaxEnergy, Member.GetDate(), active: true)));
        var rank = new LiveEventLeaderboard(Server, Played).FindOwnRank();
        return rank == Played.Progress.Rank ? null : Blob.Of(Apply(Played.Change(new ChangeIntSet("Rank", rank))));
    }

    public override Blob CreateRefreshData() => Blob.Of(describe());

    T Describe<T>() where T : LiveEventRoomInfo, new() => new()
    {
        ActiveLiveEvents = Server.LiveEvents.ListRunning(Member.GetDate()), ActiveLiveEvent = data,
        CurrentShopCacheItem = Server.Recipes.ByName[data.ShopCacheRecipeBase!],
    };

    EventDungeonRoomInfo DescribeDungeon()
    {
        var room = Describe<EventDungeonRoomInfo>();
        var leaderboard = new LiveEventLeaderboard(Server, Played);
        (room.DungeonLeaderboardEntries, room.DungeonLeaderboardRewards) = (leaderboard.Rank(), leaderboard.DescribeRewards());
        return room;
    }

    static void SellInList(LiveEventRoom room) => room.Sell(Requests.BuyLiveEventProduct, room.Describe<LiveEventRoomInfo>);

    /// <summary>Pressed twice, the button must not sell two.</summary>
    void Sell<T>(Request<int, (ChangeSet, T)> request, Func<T> describeRoom) where T : LiveEventRoomInfo
    {
        describe = describeRoom;
        Accept(request, count =>
        {
            if (!Played.IsRunning || count != Played.Progress.ShopPurchaseCount) throw new RefusedException("[ERROR_OUT_OF_DATE]");
            var bought = Give(Server.Recipes.ChangesOf(data.ShopCacheRecipeBase));
            Session.Push(this, Requests.AccountChanged, Apply(Played.Change(new ChangeIntAdd("ShopPurchaseCount", 1))));
            return (bought, describeRoom());
        });
    }

    /// <summary>It waits for its player also when the event has just ended.</summary>
    ChangeSet GiveReward(int reward)
    {
        if (reward != Played.Progress.CollectedRewardTier + 1 || reward > Played.FindReward(Played.Progress.Score))
            throw new RefusedException("[ERROR_OUT_OF_DATE]");
        Session.Push(this, Requests.AccountChanged, Apply(Played.Change(new ChangeIntSet("CollectedRewardTier", reward))));
        var tier = Played.Rewards.ChestTiers![reward];
        Session.Count(tasks => ChestKeeping.CountOpened(tasks, tier));
        return Change(Server.Recipes.ChangesOf(Played.Rewards.ChestRecipes![reward]));
    }

    ChangeSet Cheat(string type, int[] values)
    {
        if (values.Length == 0 || type is not (Energy or Score or Tier)) throw new RefusedException("[ERROR]");
        return Apply(Played.Change(new ChangeIntSet(type == Tier ? "Tier" : type, values[0])));
    }
}
