namespace Ostrevan.Server.Rooms;

/// <summary>The live event that runs: its battles, its rewards, and what it sells. One room lists the events, and each kind has one of its
/// own.</summary>
public sealed class LiveEventRoom : GameRoom
{
    const string Energy = "Energy", Score = "Score", Tier = "SetTier";

    readonly PlayedLiveEvent played;
    Func<LiveEventRoomInfo> describe = null!;

    public LiveEventRoom(Session session, RoomType type) : base(session)
    {
        RoomType = type;
        if (!Member.HasUnlockedLiveEvents()) throw new RefusedException("[ERROR]");
        var now = Member.GetDate();
        played = new PlayedLiveEvent(
            Member, (type == RoomType.Event ? Server.LiveEvents.FindRunning(now) : Server.LiveEvents.FindLatest(KindOf(type), now))
                ?? throw new RefusedException("[ERROR_EVENT_HAS_FINISHED]"));
        Accept(Requests.StartLiveEventBattle, request =>
            Apply(new LiveEventBattles(played).Start(Session, request.Event, request.Tier)));
        Accept(Requests.CollectLiveEventReward, GiveReward);
        Accept(Requests.CheatInLiveEvent, request => Cheat(request.Type, request.Ints));
        switch (type)
        {
            case RoomType.EventSiege: Sell(Requests.BuySiegeProduct, DescribeSiege); break;
            case RoomType.EventDungeon: Sell(Requests.BuyEventDungeonProduct, DescribeDungeon); break;
            default: Sell(Requests.BuyLiveEventProduct, Describe<LiveEventRoomInfo>); break;
        }
    }

    public override RoomType RoomType { get; }

    static LiveEventType KindOf(RoomType type) => type == RoomType.EventSiege ? LiveEventType.Siege : LiveEventType.Dungeon;

    /// <summary>Whoever comes for the first time begins the event.</summary>
    public override Blob? CreateJoinData()
    {
        if (Member.GetLiveEventProgress(played.Data.EventId) == null)
            return Blob.Of(Apply(
                LiveEventProgressResource.Create(played.Data.EventId, played.Data.StartingMaxEnergy, Member.GetDate(), active: true)));
        var rank = new LiveEventLeaderboard(Server, played).FindOwnRank();
        return rank == played.Progress.Rank ? null : Blob.Of(Apply(played.Change(new ChangeIntSet("Rank", rank))));
    }

    public override Blob CreateRefreshData() => Blob.Of(describe());

    T Describe<T>() where T : LiveEventRoomInfo, new() => new()
    {
        ActiveLiveEvents = Server.LiveEvents.ListRunning(Member.GetDate()),
        CurrentShopCacheItem = Server.Recipes.ByName[played.Data.ShopCacheRecipeBase!],
    };

    SiegeRoomInfo DescribeSiege()
    {
        var room = Describe<SiegeRoomInfo>();
        room.ActiveSiegeEvent = played.Data;
        return room;
    }

    EventDungeonRoomInfo DescribeDungeon()
    {
        var (room, leaderboard) = (Describe<EventDungeonRoomInfo>(), new LiveEventLeaderboard(Server, played));
        (room.ActiveEventDungeonEvent, room.DungeonLeaderboardEntries, room.DungeonLeaderboardRewards) =
            (played.Data, leaderboard.Rank(), leaderboard.DescribeRewards());
        return room;
    }

    /// <summary>Pressed twice, the button must not sell two.</summary>
    void Sell<T>(Request<int, (ChangeSet, T)> request, Func<T> describeRoom) where T : LiveEventRoomInfo
    {
        describe = describeRoom;
        Accept(request, count =>
        {
            if (!played.IsRunning || count != played.Progress.ShopPurchaseCount) throw new RefusedException("[ERROR_OUT_OF_DATE]");
            var bought = Change(Server.Recipes.ChangesOf(played.Data.ShopCacheRecipeBase));
            Session.Push(this, Requests.AccountChanged, Apply(played.Change(new ChangeIntAdd("ShopPurchaseCount", 1))));
            return (bought, describeRoom());
        });
    }

    /// <summary>It waits for its player also when the event has just ended.</summary>
    ChangeSet GiveReward(int reward)
    {
        if (reward != played.Progress.CollectedRewardTier + 1 || reward > played.FindReward(played.Progress.Score))
            throw new RefusedException("[ERROR_OUT_OF_DATE]");
        Session.Push(this, Requests.AccountChanged, Apply(played.Change(new ChangeIntSet("CollectedRewardTier", reward))));
        return Change(Server.Recipes.ChangesOf(played.Rewards.ChestRecipes![reward]));
    }

    ChangeSet Cheat(string type, int[] values)
    {
        if (values.Length == 0 || type is not (Energy or Score or Tier)) throw new RefusedException("[ERROR]");
        return Apply(played.Change(new ChangeIntSet(type == Tier ? "Tier" : type, values[0])));
    }
}
