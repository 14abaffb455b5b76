namespace Ostrevan.Client.Tests.Server;

public sealed class HubGiftTests(ServerContentFixture fixture) : HubVisit(fixture)
{
    const int Day = 86400;

    static HolidayEventData Holiday => DataManager<HolidayEventData>.Inst!.AllData![0];

    /// <summary>A grown hero on the third day of an event.</summary>
    static ResourceChange[] DuringTheEvent(Member member) =>
    [
        new ChangeIntSet("DateOffset", (int)(Holiday.StartDate + 2 * Day + 60 - Utc.GetDate())),
        new ChangeNavigate(member.GetActiveHero()!.ResourceId, new ChangeIntSet("Level", 10)),
    ];

    [Fact]
    public void ANewcomerStandsThereWithAHeroAndAllThatTheirLevelOpens()
    {
        Enter();
        Assert.NotNull(Member.GetSpell(Hero.ActiveLoadout!.SpellUltimate));
        Assert.True(Member.IsAccountFlagSet(AccountFlag.DisplayNavigationBar));
        Assert.False(Member.HasUnlockedSocial());
        AssertSameOnServer();
    }

    [Fact]
    public void TheNextGiftCanBeTakenOnce()
    {
        const int boots = 1;
        var hub = Enter(member =>
        [
            new ChangeBitArrayFlagRemove("CollectedFreebies", boots), new ChangeIntSet("Coin", member.GetCoinCap()),
            new ChangeIntSet("HighestHeroLevel", 5),
        ]);
        var gift = FreebieDataManager.InstType!.GetNextFreebieData(Member.GetDate(), Member)!;
        var coins = Member.Coin;
        Assert.False(Connection.Await(hub.Do_FreebieCollectReward(gift.Id)).GetError());
        // The purse was full.
        Assert.Equal(coins + 1500, Member.Coin);
        Assert.True(Member.HasCollectedFreebie(gift.Id));
        Assert.True(Connection.Await(hub.Do_FreebieCollectReward(gift.Id)).GetError());
        AssertSameOnServer();
    }

    [Fact]
    public void EventsGiveOneRewardADayAndOneForEachTaskThatIsDone()
    {
        var hub = Enter(DuringTheEvent);
        var progress = Member.GetHolidayEventProgressById(Holiday.Id)!;

        Assert.True(Connection.Await(hub.Do_HolidayEventCollectDailyReward(progress.ResourceId, 1)).GetError());
        Assert.True(Connection.Await(hub.Do_HolidayEventCollectDailyReward(progress.ResourceId, -1)).GetError());
        Assert.False(Connection.Await(hub.Do_HolidayEventCollectDailyReward(progress.ResourceId, 2)).GetError());
        Assert.True(Connection.Await(hub.Do_HolidayEventCollectDailyReward(progress.ResourceId, 2)).GetError());
        Assert.True(Connection.Await(hub.Do_HolidayEventCollect(progress.ResourceId, 0)).GetError());
        Assert.Equal((true, false), (progress.HasCollectedDailyRewardIndex(2), progress.HasCollectedRewardIndex(0)));
        AssertSameOnServer();

        var task = new ChangeNavigate(progress.TaskResourceId, new ChangeIntSet("ProgressFlags", TaskResource.ProgressFlag_Complete));
        Connection.Server.Sessions.Single().Member!.ApplyChangeSet(ChangeSet.Of(0, task));
        Assert.False(Connection.Await(hub.Do_HolidayEventCollect(progress.ResourceId, 0)).GetError());
        Assert.True(Connection.Await(hub.Do_HolidayEventCollect(progress.ResourceId, 0)).GetError());
        Assert.True(progress.HasCollectedRewardIndex(0));
    }

    [Fact]
    public void EveryDayBringsTheNextLoginReward()
    {
        var hub = Enter(DuringTheEvent);
        Assert.Equal((0, 0), (Member.DailyLoginRewardWeekIndex, Member.DailyLoginRewardDayIndex));
        Assert.Equal(7, hub.NetRoomInfo.DailyLoginWeeklyRewards!.Length);
        Connection.Await(hub.Do_SetDailyLoginRewardsSeen());
        Assert.True(Member.IsAccountFlagSet(AccountFlag.DailyLoginRewardSeen));

        foreach (var side in new[] { Member, Connection.Server.Sessions.Single().Member! })
            side.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("DateOffset", side.DateOffset + Day)));
        Connection.Await(hub.Do_ChangeRoom(RoomType.Anchor, ""));

        Assert.Equal((0, 1), (Member.DailyLoginRewardWeekIndex, Member.DailyLoginRewardDayIndex));
        Assert.False(Member.IsAccountFlagSet(AccountFlag.DailyLoginRewardSeen));
        AssertSameOnServer();
    }

    [Theory]
    [InlineData(1, 1, true)]
    [InlineData(1, 7, false)]
    [InlineData(99, 0, false)]
    public void AdventuresBeginAtTheDifficultiesThatTheyHave(int adventure, int difficulty, bool isOffered)
    {
        var hub = Enter(DuringTheEvent);
        Assert.Equal(isOffered, !Connection.Await(hub.Do_StartAdventure(adventure, difficulty)).GetError());
        Assert.Equal(isOffered, Member.TryGetAdventureProgressByAdventureId<AdventureProgressResource>(adventure, out _));
        AssertSameOnServer();
    }
}
