using Ostrevan.Adventure;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Adventures over a real connection: what the server allows, pays and forgets.</summary>
public sealed class AdventureTests(ServerContentFixture fixture) : IAsyncLifetime
{
    const int Day = 86400, EventId = 1, FirstFight = 1, Cart = 4, Toll = 5, LastFight = 14, End = 15;

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("adventure");
    readonly AdventureDataManager maps = new();
    BattleVisit visit = null!;
    int framesWon;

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

    void Enter(int eventId = EventId)
    {
        Do(((ClientRoom)visit.Client.PrimaryRoom!).Do_ChangeRoom(
            RoomType.Adventure, ClientRoom_Adventure.Context(eventId, AdventureModeType.Event)));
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
        Assert.Equal((energy - 1, AdventureData.PERSISTANT_LIFE_UNSET), (Run.Energy, Run.RemainingLife));
        Do(Room.Do_NodeStep_Reward_Collect(FirstFight, 1, rewardChoiceIndex: 7));
        Refuse(Room.Do_NodeStep_Reward_Collect(FirstFight, 1, 0));
        Assert.Equal(25, Run.GetInt(ResourceCache.TypeHash["AdventureCurrency0"]));
        Refuse(Room.Do_NodeStep_Merchant_Purchase(Cart, 0, 0, 1));
    }

    [Fact]
    public void WhoeverFallsTogetherWithTheLastEnemyGoesOn()
    {
        Enter();
        Begin();
        Talk();
        visit.Start(Room.Do_NodeStep_Battle_RealtimeInstanceStart(FirstFight, 0));
        var host = visit.OnServer!.Host;
        var game = visit.OnServer.Game;
        host.Do(new BattleActionSetCharacterLife(game.PlayerCharacter.CharacterId, 0, game));
        visit.Win();
        visit.Settle();
        visit.Leave();
        Enter();
        Assert.Equal((FirstFight, 1), (Run.CurrentNodeId, Run.RemainingLife));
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
        Do(Room.Do_NodeStep_Blocker_Unlock(Toll, 0));
        Refuse(Room.Do_NodeStep_Merchant_Purchase(Cart, 0, 0, purchaseCount: 1));
        Hurt(5);
        Refuse(Room.Do_NodeStep_Merchant_Purchase(Cart, 0, 0, purchaseCount: 4));
        Refuse(Room.Do_NodeStep_Merchant_Purchase(Cart, 0, 0, purchaseCount: -1));
        Do(Room.Do_NodeStep_Merchant_Purchase(Cart, 0, 0, purchaseCount: 1));
        Assert.Equal(
            (10, AdventureData.PERSISTANT_LIFE_UNSET), (Run.GetInt(ResourceCache.TypeHash["AdventureCurrency0"]), Run.RemainingLife));
        Refuse(Room.Do_NodeStep_Merchant_Purchase(Cart, 0, 0, purchaseCount: 2));
        Do(Room.Do_NodeStep_Generic_Complete(Cart, 0));
        Do(Room.Do_PersistentShop_Purchase(productIndex: 0, purchaseCount: 3));
        Refuse(Room.Do_PersistentShop_Purchase(productIndex: 0, purchaseCount: 1));
    }

    /// <summary>Whichever way is taken. Gems and a portrait frame at the end are won once, and the frame is not promised again.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void WhoeverSpendsAtRandomStillComesToTheEnd(int eventId)
    {
        var played = AdventureEventDataManager.Get(eventId);
        var random = new Random(eventId);
        visit.Wait((int)(played.StartDate - Event.StartDate));
        Enter(eventId);
        var map = AdventureDataManager.Deserialize(
            fixture.Content.Read(AssetAddressConstants.AdventureData(played.GetAdventureId())), played.GetAdventureId());
        var gems = 0;
        for (var runs = 0; runs < 20; runs++)
        {
            Begin(overwrites: runs > 0);
            while (!Run.Completed)
            {
                Run.GetNextStep(map, out var nodes, out var step, -1);
                random.Shuffle(nodes);
                Assert.True(Array.Exists(nodes, node => TryPass(map, played, node, step, random)), $"Nobody gets to {nodes[0]}");
            }
            Do(Room.Do_CollectEventRewards(Run.Difficulty));
            if (runs == 0) gems = Member.Gems;
        }
        Assert.Equal(gems, Member.Gems);
        Assert.Equal(CountPromisedFrames(), framesWon);
        var before = Room;
        Enter(eventId);
        visit.Step(() => Room != before);
        Assert.Equal(0, CountPromisedFrames());
    }

    int CountPromisedFrames() => Room.NetRoomInfo.AdventureRecipes.Values.Sum(recipe => recipe.Changes.Count(IsFrame));

    static bool IsFrame(ResourceChange gift) => gift is ChangeBitArrayFlagAdd { ResourceTypeNoIndex: ResourceCache.PortraitFramesOwned };

    bool TryPass(AdventureData map, AdventureEventData played, int node, int index, Random random)
    {
        switch (map.GetNode(node).StepData![index])
        {
            case NodeStepBattle:
                visit.Change(Run.UpdateCompletedStep(Member, map, played, node, index));
                return true;
            case NodeStepConversation: return IsDone(Room.Do_NodeStep_Conversation_Completed(node, index, skipped: true, timePlayed: 1));
            case NodeStepReward:
                var find = visit.Await(Room.Do_NodeStep_Reward_Collect(node, index, 0));
                framesWon += find.Result.Count(IsFrame);
                return !find.GetError();
            case NodeStepBlocker: return IsDone(Room.Do_NodeStep_Blocker_Unlock(node, index));
            case NodeStepMerchant merchant:
                for (var i = 0; i < 20 && (merchant.AllowSkip || !Run.IsNodeCompleted(node)); i++)
                    visit.Await(Room.Do_NodeStep_Merchant_Purchase(node, index, random.Next(merchant.AvailableProducts!.Length), 1));
                return Run.IsNodeCompleted(node) || IsDone(Room.Do_NodeStep_Generic_Complete(node, index));
            case var other: throw new NotSupportedException($"{other}");
        }
    }

    bool IsDone(SyncInfo request) => !visit.Await(request).GetError();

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

    /// <summary>Nobody gets up by sending somebody else away, and nobody has to lie down for them.</summary>
    [Theory]
    [InlineData(7, 7, true)]
    [InlineData(0, AdventureData.PERSISTANT_LIFE_UNSET, false)]
    public void TheNextHeroGoesOnWoundedOrBeginsAnew(int life, int expected, bool goesOn)
    {
        const int Witch = 8;
        Enter();
        Begin();
        Talk();
        Hurt(life);
        Do(Room.Do_ChangeRoom(RoomType.Hero, "CreateHero"));
        visit.Step(() => visit.Client.PrimaryRoom is ClientRoom_Hero);
        var heroes = (ClientRoom_Hero)visit.Client.PrimaryRoom!;
        var first = Member.GetActiveHero()!.ResourceId;
        Do(heroes.Do_Create("Grisel", Witch, -1));
        Do(heroes.Do_Destroy(first));
        Assert.Equal((true, expected, goesOn), (Run.IsOf(Member.GetActiveHero()), Run.RemainingLife, Run.IsNodeCompleted(0)));
    }

    void Hurt(int life) => visit.Change(new ChangeNavigate(Run.ResourceId, new ChangeIntSet("RemainingLife", life)));

    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void ANightHealsWhoeverIsHurt(int life)
    {
        Enter();
        Begin();
        Hurt(life);
        visit.Wait(Day);
        visit.Restart();
        Assert.Equal(AdventureData.PERSISTANT_LIFE_UNSET, Run.RemainingLife);
    }

    /// <summary>Also to those who last bought something there when it was not sold yet.</summary>
    [Fact]
    public void TheShopThatGoesAlongSellsTeaToWhoeverIsHurt()
    {
        const int tea = 3;
        Enter();
        Begin();
        Do(Room.Do_PersistentShop_Purchase(productIndex: 0, purchaseCount: 1));
        visit.Change(new ChangeNavigate(Run.ResourceId, new ChangeIntSet("AdventureCurrency0", 20), new ChangeNavigate(
            Run.PersistentShopProgress!.ResourceId, new ChangeIntArraySetLength("PurchaseCount", tea))));
        Refuse(Room.Do_PersistentShop_Purchase(tea, purchaseCount: 1));
        Hurt(5);
        var bought = visit.Await(Room.Do_PersistentShop_Purchase(tea, purchaseCount: 1));
        // The player sees what it brings.
        Assert.All(RewardUtility.GetDisplayResourceChanges(bought.Result), change => change.GetResourceHash());
        Assert.Equal(
            (10, AdventureData.PERSISTANT_LIFE_UNSET), (Run.GetInt(ResourceCache.TypeHash["AdventureCurrency0"]), Run.RemainingLife));
        Assert.Equal([1, 0, 0, 1], Run.PersistentShopProgress!.PurchaseCount!);
    }

    /// <summary>Otherwise gems would buy as many runs as one likes.</summary>
    [Fact]
    public void EnergyIsSoldByTheDay()
    {
        Enter();
        Begin();
        Do(Room.Do_PersistentShop_Purchase(productIndex: 0, purchaseCount: 3));
        Begin(overwrites: true);
        Refuse(Room.Do_PersistentShop_Purchase(productIndex: 0, purchaseCount: 1));
        visit.Wait(Day);
        visit.Restart();
        Enter();
        Do(Room.Do_PersistentShop_Purchase(productIndex: 0, purchaseCount: 3));
    }

    /// <summary>Also for those who never come back to the map, be it for the talk behind the last fight, and for what lies there.</summary>
    [Theory]
    [InlineData(true, 2000, 0)]
    [InlineData(false, 3000, 1)]
    public void TheClockEndsAnAdventureAndWhatWasEarnedComesByMail(bool hasTalked, int coins, int finds)
    {
        Enter();
        Begin();
        var (completed, node, step) = hasTalked ? (1, End, 1) : (0, LastFight, 0);
        visit.Change(new ChangeNavigate(
            Run.ResourceId, new ChangeIntSet("Completed", completed), new ChangeIntSet("CurrentNodeId", node),
            new ChangeIntSet("CurrentStepIndex", step)));
        visit.Wait(70 * Day);
        // The run stays until the clock is surely right, and is paid once.
        foreach (var isCertain in new[] { false, false, true })
        {
            if (isCertain) visit.Server.NoteDaysBefore();
            visit.Restart();
            Assert.Equal(isCertain, Member.AdventureEvents.Count == 0);
            // Otherwise a clock that is set back would let the player find once more what came by mail.
            Assert.All(Member.AdventureEvents, run => Assert.True(run.Completed));
            Assert.Single(Member.Mails, mail => mail.Title == "[MAIL_ADVENTURE_TITLE]");
        }
        Do(((ClientRoom)visit.Client.PrimaryRoom!).Do_ChangeRoom(RoomType.Mail, ""));
        visit.Step(() => visit.Client.PrimaryRoom is ClientRoom_Mail);
        var (coinsBefore, itemsBefore) = (Member.Coin, Member.Items.Count);
        Do(((ClientRoom_Mail)visit.Client.PrimaryRoom!).Do_CollectMail(
            Member.Mails.Single(mail => mail.Title == "[MAIL_ADVENTURE_TITLE]").ResourceId));
        Assert.Equal((coins, finds), (Member.Coin - coinsBefore, Member.Items.Count - itemsBefore));
    }
}
