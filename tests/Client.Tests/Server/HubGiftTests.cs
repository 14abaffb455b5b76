namespace Ostrevan.Client.Tests.Server;

public sealed class HubGiftTests(ServerContentFixture fixture) : HubVisit(fixture)
{
    const int Day = 86400;

    /// <summary>A gift with coins.</summary>
    const int Boots = 1;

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
        var hub = Enter(member =>
        [
            new ChangeBitArrayFlagRemove("CollectedFreebies", Boots), new ChangeIntSet("Coin", member.GetCoinCap()),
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

    /// <summary>It has the same tasks as a year ago, when the player left after a day.</summary>
    [Fact]
    public void AHolidayThatComesAgainPaysNothingForTheLastOne()
    {
        var (first, second) = (DataManager<HolidayEventData>.Get(2)!, DataManager<HolidayEventData>.Get(7)!);
        Assert.Equal(first.TaskIds, second.TaskIds);
        using var clock = new LaterClock(DateTimeOffset.FromUnixTimeSeconds(first.StartDate + Day));
        Enter(member =>
        [
            new ChangeNavigate(member.GetActiveHero()!.ResourceId, new ChangeIntSet("Level", 10)),
            new ChangeIntSet("HighestHeroLevel", 10), new ChangeBitArrayFlagRemove("CollectedFreebies", Boots),
        ]);
        var account = Remember();
        clock.Lead += TimeSpan.FromSeconds(second.StartDate - first.StartDate);
        var hub = ReturnTo(account);

        var gift = FreebieDataManager.InstType!.GetNextFreebieData(Member.GetDate(), Member)!;
        Assert.False(Connection.Await(hub.Do_FreebieCollectReward(gift.Id)).GetError());
        clock.Lead += TimeSpan.FromDays(1);
        ReturnTo(account);
        Assert.Equal((-1, 0), (FindStep(first), FindStep(second)));
        Assert.DoesNotContain(Member.Mails, mail => mail.Title == "[MAIL_EVENT_TITLE]");

        int FindStep(HolidayEventData holiday) => Member.GetHolidayEventProgressById(holiday.Id)!.GetCurrentTaskRewardTier();
    }

    [Fact]
    public void EveryDayBringsTheNextLoginReward()
    {
        var hub = Enter(DuringTheEvent);
        Assert.Equal((0, 0), (Member.DailyLoginRewardWeekIndex, Member.DailyLoginRewardDayIndex));
        Assert.Equal(7, hub.NetRoomInfo.DailyLoginWeeklyRewards!.Length);
        Connection.Await(hub.Do_SetDailyLoginRewardsSeen());
        Assert.True(Member.IsAccountFlagSet(AccountFlag.DailyLoginRewardSeen));

        // What chance gives is shown as it was given.
        var coins = Member.Coin;
        var given = BeginDay(
            1, new ChangeWeightedRandom([new(new ChangeIntAdd("Coin", 30), 1), new(new ChangeIntAdd("Coin", 50), 1)]));
        Assert.Equal(Member.Coin - coins, given.GetAmount(true));
        Assert.False(Member.IsAccountFlagSet(AccountFlag.DailyLoginRewardSeen));
        var items = Member.Items.ToArray();
        ((ChangeObjectAdd)BeginDay(2, new ChangeItemObjectAdd([300001, 300002]))).GetCollectableVariables(
            out var level, out _, out _, out var item, out _);
        var found = Member.Items.Except(items).Single();
        Assert.Equal((found.ItemId, found.Level), (item, level));
        AssertSameOnServer();

        ResourceChange BeginDay(int day, ResourceChange surprise)
        {
            Connection.Server.Recipes.ByName[$"DailyLogin0_{day}"].Changes = [surprise];
            foreach (var side in new[] { Member, Connection.Server.Sessions.Single().Member! })
                side.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("DateOffset", side.DateOffset + Day)));
            Connection.Await(((ClientRoom)Connection.Client.PrimaryRoom!).Do_ChangeRoom(RoomType.Anchor, ""));
            Assert.Equal((0, day), (Member.DailyLoginRewardWeekIndex, Member.DailyLoginRewardDayIndex));
            return LoginWeek.FindGiven(Member, surprise);
        }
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
