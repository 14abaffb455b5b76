using Ostrevan.Server.Events;

namespace Ostrevan.Client.Tests.Server;

/// <summary>A live event over a real connection: its score, its wounds, its days and its end.</summary>
public sealed class LiveEventTests(ServerContentFixture fixture) : IAsyncLifetime
{
    const int Day = 86400, Hour = 3600, HeroLevel = 20;

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("event");
    BattleVisit visit = null!;

    /// <summary>A dungeon: it has ranks, too.</summary>
    LiveEventData Event => field ??= new LiveEventSchedule(fixture.Content).Find(2)!;

    Member Member => visit.Member;
    LiveEventProgressResource Progress => Member.GetLiveEventProgress(Event.EventId)!;
    ClientRoom_Event Room => (ClientRoom_Event)visit.Client.PrimaryRoom!;
    int Tier => GameVariables.Inst.LiveEvent.FindTier(Member, Event);

    public async ValueTask InitializeAsync() => visit = await BattleVisit.StartAsync(fixture, folder.FullName,
        new ChangeIntSet("DateOffset", (int)(Event.StartDate + Hour - Utc.GetDate())),
        new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.LiveEventsUnlocked), new ChangeIntSet("Gem", 100),
        new ChangeIntSet("HighestHeroLevel", HeroLevel),
        new ChangeNavigate("%ActiveHero%", new ChangeIntSet("Level", HeroLevel)));

    public async ValueTask DisposeAsync()
    {
        await visit.DisposeAsync();
        folder.Delete(recursive: true);
    }

    void Enter(RoomType type)
    {
        Do(((ClientRoom)visit.Client.PrimaryRoom!).Do_ChangeRoom(type));
        visit.Step(() => (RoomType)visit.Client.PrimaryRoom!.RoomType == type);
    }

    T Do<T>(T request) where T : SyncInfo
    {
        Assert.False(visit.Await(request).GetError(), request.GetResult() as string);
        return request;
    }

    void Refuse(SyncInfo request) => Assert.True(visit.Await(request).GetError());

    void Win()
    {
        visit.Start(Room.Do_EventInstanceStart(Event.EventId, Tier));
        visit.Win();
        visit.Settle();
        visit.Leave();
        Enter(RoomType.EventDungeon);
    }

    void AssertSameOnServer() =>
        Assert.Equal(AccountText.Describe(visit.LoadStored().RootResource).Order(), AccountText.Describe(Member.RootResource).Order());

    [Fact]
    public void VictoriesCountAndMakeTheNextBattleHarder()
    {
        Enter(RoomType.EventDungeon);
        Assert.Equal(Event.EventId, Room.NetRoomInfo.ActiveLiveEvent!.EventId);
        Refuse(Room.Do_EventInstanceStart(Event.EventId, Tier + 1));
        Refuse(Room.Do_EventInstanceStart(Event.EventId + 1, Tier));
        Win();
        // Levels 19 and 20 at 10 points a level; the boss counts for a quarter more.
        Assert.Equal((440, 1, 9), (Progress.Score, Progress.BattlesWon, Progress.Energy));
        Win();
        Win();
        Assert.Equal(440 + 440 + 463, Progress.Score);
        AssertSameOnServer();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WoundsStayUntilADefeat(bool isRetreat)
    {
        Enter(RoomType.EventDungeon);
        visit.Start(Room.Do_EventInstanceStart(Event.EventId, Tier));
        var hero = visit.OnServer!.Game.PlayerCharacter;
        visit.OnServer.Host.Do(new BattleActionSetCharacterLife(hero.CharacterId, 100, visit.OnServer.Game));
        visit.Win();
        visit.Settle();
        visit.Leave();
        Enter(RoomType.EventDungeon);
        var left = Progress.RemainingLife;
        // Some luck may have healed a little.
        Assert.InRange(left, 1, hero.LifePoints.TotalMax / 2);
        visit.Start(Room.Do_EventInstanceStart(Event.EventId, Tier));
        Assert.Equal(left, visit.Game.PlayerCharacter.LifePoints.Current);
        if (!isRetreat)
        {
            visit.OnServer!.Host.End(isVictory: false);
            visit.Settle();
        }
        visit.Leave();
        Enter(RoomType.EventDungeon);
        Assert.Equal((0, 0), (Progress.RemainingLife, Progress.BattlesWon));
        AssertSameOnServer();
    }

    [Fact]
    public void WhoeverHasLostReadsWhatCountsAllTheSame()
    {
        Enter(RoomType.EventDungeon);
        visit.Start(Room.Do_EventInstanceStart(Event.EventId, Tier));
        var game = visit.OnServer!.Game;
        visit.OnServer.Host.Do(new BattleActionSetCharacterLife(game.EnemyCharacter.CharacterId, 0, game));
        visit.OnServer.Host.End(isVictory: false);
        visit.Settle();
        Assert.InRange(Progress.Score, 1, 439);
        Assert.EndsWith("[DEFEAT_POINTS]".Localize(Progress.Score.Localize()), DefeatCost.Tell(visit.Room, trophies: null));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyWhoeverHasWonBeforeReadsThatTheRowOfVictoriesBeginsAnew(bool hasWon)
    {
        Enter(RoomType.EventDungeon);
        if (hasWon) Win();
        visit.Start(Room.Do_EventInstanceStart(Event.EventId, Tier));
        var question = visit.Room.GetRetreatString();
        visit.OnServer!.Host.End(isVictory: false);
        visit.Settle();
        var row = "[ROW_BEGINS_ANEW]".Localize();
        Assert.Equal((hasWon, hasWon), (question.Contains(row), DefeatCost.Tell(visit.Room, trophies: null).Contains(row)));
    }

    [Fact]
    public void WoundsAndVictoriesGoWithTheirHero()
    {
        const int Witch = 8;
        Enter(RoomType.EventDungeon);
        Win();
        var winner = Member.GetActiveHero()!.ResourceId;
        Enter(RoomType.Hero);
        var heroes = (ClientRoom_Hero)visit.Client.PrimaryRoom!;
        Do(heroes.Do_Create("Grisel", Witch, -1));
        Assert.Equal(1, Progress.BattlesWon);
        Do(heroes.Do_Destroy(winner));
        Assert.Equal((440, 0, 0), (Progress.Score, Progress.BattlesWon, Progress.RemainingLife));
        AssertSameOnServer();
    }

    [Fact]
    public void RewardsAndOffersAreGivenOnce()
    {
        Enter(RoomType.EventDungeon);
        Refuse(Room.Do_CollectRewards(0));
        while (Progress.Score < Event.RewardsPerTier![Tier].Scores![0]) Win();
        Assert.NotEmpty(Do(Room.Do_CollectRewards(0)).Result);
        Refuse(Room.Do_CollectRewards(0));
        // It is a chest.
        Assert.Equal(1, Member.GetTaskByTaskId("Goals_Progress_Chests_1")!.Count);
        Assert.Equal(2, Do(Room.Do_PurchaseShopCache(0)).Result.Count);
        Refuse(Room.Do_PurchaseShopCache(0));
        Assert.Equal((1, 60), (Progress.ShopPurchaseCount, Member.RootResource.GetInt("Gem")));
        Refuse(Room.Do_CheatScore(100_000));
        AssertSameOnServer();
    }

    /// <summary>The event is an hour old when the player comes.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(3 * Day)]
    public void RivalsNeedAsManyPointsForARankAsThePlayer(int seconds)
    {
        visit.Wait(seconds);
        Enter(RoomType.EventDungeon);
        var ranks = ((EventDungeonRoomInfo)Room.NetRoomInfo).DungeonLeaderboardEntries!;
        Assert.NotEmpty(ranks);
        var needed = GameVariables.Inst.LiveEvent.GetScoreRequiredForLeaderboard(Tier, Event);
        Assert.All(ranks, row => Assert.True(row.Points >= needed, $"{row.Points} of {needed}"));
    }

    [Fact]
    public void WhoeverIsBlockedHasNoNameAmongTheRanks()
    {
        Enter(RoomType.EventDungeon);
        var rival = ((EventDungeonRoomInfo)Room.NetRoomInfo).DungeonLeaderboardEntries![0];
        var name = LocalizationUtility.GetEntryName(rival, Member);
        Assert.Equal(visit.Server.People.Find(rival.MemberId)!.Name, name);
        Do(Room.Do_BlockChatMessages(rival.MemberId, name));
        Assert.NotEqual(name, LocalizationUtility.GetEntryName(rival, Member));
    }

    [Fact]
    public void EachDayBringsNewFightsAndTheEndTheRestByMail()
    {
        Enter(RoomType.EventDungeon);
        while (Progress.Score < Event.RewardsPerTier![Tier].Scores![0]) Win();
        visit.Change(new ChangeNavigate(Progress.ResourceId, new ChangeIntSet("Score", Event.RewardsPerTier![Tier].Scores![^1])));
        visit.Wait(Day);
        Enter(RoomType.Anchor);
        Assert.Equal((Progress.EnergyMax, true), (Progress.Energy, Progress.Active));

        visit.Wait((int)(Event.EndDate - Member.GetDate()));
        Enter(RoomType.EventDungeon);
        Refuse(Room.Do_EventInstanceStart(Room.NetRoomInfo.ActiveLiveEvent!.EventId - 1, Tier));
        Enter(RoomType.Anchor);
        Assert.False(Progress.Active);
        var letter = Assert.Single(Member.Mails, mail => mail.Title == "[MAIL_EVENT_TITLE]");
        Assert.Equal(HeroLevel, letter.GetResourceChangeList(new RecipeParser()).OfType<ChangeSpellObjectAdd>().Single().Level);
        Enter(RoomType.Event);
        Assert.NotEqual(Event.EventId, Room.NetRoomInfo.ActiveLiveEvents!.Single().EventId);
        visit.Wait(3 * Day);
        visit.Server.NoteDaysBefore();
        Enter(RoomType.Anchor);
        Assert.Null(Member.GetLiveEventProgress(Event.EventId));
        Assert.Single(Member.Mails, mail => mail.Title == "[MAIL_EVENT_TITLE]");
        AssertSameOnServer();
    }
}
