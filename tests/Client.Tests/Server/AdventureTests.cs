using Ostrevan.Adventure;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Adventures over a real connection: what the server allows, pays and forgets.</summary>
public sealed class AdventureTests(ServerContentFixture fixture) : IAsyncLifetime
{
    const int Day = 86400, EventId = 1, FirstFight = 1, Cart = 4;

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("adventure");
    readonly AdventureDataManager maps = new();
    BattleVisit visit = null!;

    static AdventureEventData Event => AdventureEventDataManager.Get(EventId);
    Member Member => visit.Member;
    AdventureEventProgressResource Run => Member.AdventureEvents.Single();
    ClientRoom_AdventureEvent Room => (ClientRoom_AdventureEvent)visit.Client.PrimaryRoom!;

    public async ValueTask InitializeAsync()
    {
        maps.Init(fixture.Content);
        visit = await BattleVisit.StartAsync(fixture, folder.FullName,
            new ChangeIntSet("DateOffset", (int)(Event.StartDate + Day - Utc.GetDate())), new ChangeIntSet("Gem", 500),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.AdventureEventsUnlocked),
            new ChangeNavigate("%ActiveHero%", new ChangeIntSet("Level", 20)));
    }

    public async ValueTask DisposeAsync()
    {
        await visit.DisposeAsync();
        maps.Deinit();
        folder.Delete(recursive: true);
    }

    void Enter()
    {
        Do(((ClientRoom)visit.Client.PrimaryRoom!).Do_ChangeRoom(
            RoomType.Adventure, ClientRoom_Adventure.Context(EventId, AdventureModeType.Event)));
        visit.Step(() => visit.Client.PrimaryRoom is ClientRoom_AdventureEvent);
    }

    void Do(SyncInfo request) => Assert.False(visit.Await(request).GetError(), request.GetResult() as string);
    void Refuse(SyncInfo request) => Assert.True(visit.Await(request).GetError());

    void Begin(int slot = 1, bool overwrites = false) => Do(Room.Do_StartAdventureAtDifficulty(slot, overwrites));
    void Talk(int node = 0) => Do(Room.Do_NodeStep_Conversation_Completed(node, 0, skipped: true, timePlayed: 1));

    void Win(int node)
    {
        visit.Start(Room.Do_NodeStep_Battle_RealtimeInstanceStart(node, 0));
        visit.Win();
        visit.Settle();
        visit.Leave();
        Enter();
    }

    [Fact]
    public void EachStepIsTakenAndPaidOnceAndInItsTurn()
    {
        Enter();
        Refuse(Room.Do_NodeStep_Conversation_Completed(0, 0, skipped: false, timePlayed: 1));
        Begin();
        Refuse(Room.Do_NodeStep_Battle_RealtimeInstanceStart(FirstFight, 0));
        Refuse(Room.Do_NodeStep_Reward_Collect(0, 0, 0));
        Talk();
        Refuse(Room.Do_NodeStep_Conversation_Completed(0, 0, skipped: false, timePlayed: 1));
        Refuse(Room.Do_NodeStep_Reward_Collect(FirstFight, 1, 0));
        Refuse(Room.Do_NodeStep_Battle_RealtimeInstanceStart(nodeId: 99, nodeStepIndex: -1));
        var energy = Run.Energy;
        Win(FirstFight);
        Assert.Equal((energy - 1, true), (Run.Energy, Run.RemainingLife > 0));
        Do(Room.Do_NodeStep_Reward_Collect(FirstFight, 1, rewardChoiceIndex: 7));
        Refuse(Room.Do_NodeStep_Reward_Collect(FirstFight, 1, 0));
        Assert.Equal(25, Run.GetInt(ResourceCache.TypeHash["AdventureCurrency0"]));
        Refuse(Room.Do_NodeStep_Merchant_Purchase(Cart, 0, 0, 1));
    }

    [Fact]
    public void MerchantsSellWhatTheyHaveAndTeaHeals()
    {
        Enter();
        Begin();
        Talk();
        Win(FirstFight);
        Do(Room.Do_NodeStep_Reward_Collect(FirstFight, 1, 0));
        Win(3);
        Do(Room.Do_NodeStep_Reward_Collect(3, 1, 0));
        Assert.Equal(35, Run.GetInt(ResourceCache.TypeHash["AdventureCurrency0"]));
        Refuse(Room.Do_NodeStep_Merchant_Purchase(Cart, 0, 0, purchaseCount: 4));
        Refuse(Room.Do_NodeStep_Merchant_Purchase(Cart, 0, 0, purchaseCount: -1));
        Do(Room.Do_NodeStep_Merchant_Purchase(Cart, 0, 0, purchaseCount: 2));
        Assert.Equal(
            (15, AdventureData.PERSISTANT_LIFE_UNSET), (Run.GetInt(ResourceCache.TypeHash["AdventureCurrency0"]), Run.RemainingLife));
        Refuse(Room.Do_NodeStep_Merchant_Purchase(Cart, 0, 0, purchaseCount: 2));
        Do(Room.Do_NodeStep_Generic_Complete(Cart, 0));
        Do(Room.Do_PersistentShop_Purchase(productIndex: 0, purchaseCount: 3));
        Refuse(Room.Do_PersistentShop_Purchase(productIndex: 0, purchaseCount: 1));
    }

    [Fact]
    public void WhoeverRunsAwayLiesDownUntilRevivedAndMayBeginAnew()
    {
        Enter();
        Begin();
        Refuse(Room.Do_ChangeDifficulty(2));
        Do(Room.Do_ChangeDifficulty(0));
        Talk();
        Refuse(Room.Do_AdventureReviveGems(Member.Gems));
        visit.Start(Room.Do_NodeStep_Battle_RealtimeInstanceStart(FirstFight, 0));
        visit.Leave();
        Enter();
        Assert.Equal((0, 0, 0), (Run.RemainingLife, Run.CurrentNodeId, Run.Difficulty));
        Refuse(Room.Do_NodeStep_Battle_RealtimeInstanceStart(FirstFight, 0));
        Do(Room.Do_AdventureReviveGems(Member.Gems));
        Assert.Equal((400, AdventureData.PERSISTANT_LIFE_UNSET), (Member.Gems, Run.RemainingLife));

        var energy = Run.Energy;
        Refuse(Room.Do_StartAdventureAtDifficulty(0, overwriteExisting: false));
        Begin(slot: 2, overwrites: true);
        Assert.Equal((2, -1, energy), (Run.Difficulty, Run.CurrentStepIndex, Run.Energy));
        Assert.False(Run.IsNodeCompleted(0));
    }

    /// <summary>Also for those who never come back to the map.</summary>
    [Fact]
    public void TheClockEndsAnAdventureAndWhatWasEarnedComesByMail()
    {
        Enter();
        Begin();
        visit.Change(new ChangeNavigate(Run.ResourceId, new ChangeIntSet("Completed", 1)));
        visit.Wait(70 * Day);
        for (var visits = 0; visits < 2; visits++)
        {
            visit.Restart();
            Assert.Empty(Member.AdventureEvents);
            Assert.Single(Member.Mails, mail => mail.Title == "[MAIL_ADVENTURE_TITLE]");
        }
    }
}
