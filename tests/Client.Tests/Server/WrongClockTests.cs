namespace Ostrevan.Client.Tests.Server;

/// <summary>Somebody has played while the clock was wrong. Once it is right nobody waits for another year, or has lost one.</summary>
public sealed class WrongClockTests(ServerContentFixture fixture) : ShopVisit(fixture)
{
    static readonly DateTimeOffset today = new(2027, 1, 14, 12, 0, 0, TimeSpan.Zero);

    [Fact]
    public void AnAccountLivesOn()
    {
        var gift = ShopProductDataManager.GetByGuid("04e93931-80cd-5b25-9773-6fc236136bd3")!;
        using var clock = new LaterClock(today);
        EnterShop();
        var season = FindSeason();
        ComeBackAfter(clock, days: 400);
        Assert.NotEqual(season, FindSeason());
        Assert.Equal("", Buy(gift, gift.Stock));
        Work();

        ComeBackAfter(clock, days: -400);
        Assert.Equal(season, FindSeason());
        ComeBackAfter(clock, days: 1);
        AssertSameOnServer();
        Assert.Equal("", Buy(gift, gift.Stock));
        Assert.DoesNotContain(Working, building => !building.CanCollect(Member.GetDate(), checkHarvesterIsFull: true));
    }

    IEnumerable<BuildingResource> Working => Member.FollowerRetinue.Where(building => building is { HasWork: true, Timer: not null });

    /// <summary>A computer whose battery is empty believes that it is brand-new.</summary>
    [Fact]
    public void DaysThatWerePaidForAreNotUsedUp()
    {
        using var clock = new LaterClock(today);
        EnterShop(_ =>
        [
            new ChangeLongSet("CreateDate", Utc.GetDate()), new ChangeIntSet("VipDay", 0), new ChangeIntSet("VipTotalDays", 30),
            new ChangeNavigateBattlePass(Utc.GetDate(), new ChangeIntSet("BattlePassType", (int)BattlePassType.Premium)),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.QuestPassUnlocked),
        ]);
        ComeBackAfter(clock, days: -4000);
        ComeBackAfter(clock, days: 4000);
        Assert.Equal((30, BattlePassType.Premium), (Member.VIPDaysRemaining, Assert.Single(Member.BattlePasses).BattlePassType));
        ComeBackAfter(clock, days: 2);
        Assert.Equal(28, Member.VIPDaysRemaining);
    }

    [Fact]
    public void NothingThatRunsEndsOnAComputerThatBelievesItIsBrandNew()
    {
        using var clock = new LaterClock(today - TimeSpan.FromDays(23));
        EnterShop(_ => new[] { AccountFlag.LiveEventsUnlocked, AccountFlag.QuestPassUnlocked }
            .Select(part => new ChangeBitArrayFlagAdd("AccountFlags", (int)part)));
        var running = FindRunning();
        Assert.All(running, Assert.NotEmpty);
        ComeBackAfter(clock, days: -4000);
        ComeBackAfter(clock, days: 4000);
        Assert.Equal(running, FindRunning());
    }

    long[][] FindRunning() => Array.ConvertAll(
        new IEnumerable<WrappedResource>[] { Member.HolidayEvents, Member.AdventureEvents, Member.WeeklyDatas, Member.BattlePasses },
        records => records.Select(record => record.ResourceId).ToArray());

    /// <summary>The account was made while the clock ran ahead.</summary>
    [Fact]
    public void PaidDaysGoByAlsoForWhoBeganInTheFuture()
    {
        using var clock = new LaterClock(today);
        EnterShop(_ =>
        [
            new ChangeLongSet("CreateDate", (today + TimeSpan.FromDays(400)).ToUnixTimeSeconds()),
            new ChangeIntSet("VipDay", 0), new ChangeIntSet("VipTotalDays", 30),
        ]);
        ComeBackAfter(clock, days: 1);
        ComeBackAfter(clock, days: 2);
        Assert.Equal(27, Member.VIPDaysRemaining);
    }

    /// <summary>It has run ahead for an evening. Nobody can tell that from a player who was away, so neither loses anything.</summary>
    [Theory]
    [InlineData(60)]
    [InlineData(400)]
    public void ALeapOfTheClockDeletesNothingForGood(int days)
    {
        const string Gift = "A gift";
        using var clock = new LaterClock(today);
        EnterShop(_ =>
        [
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.QuestPassUnlocked),
            new ChangeNavigateBattlePass(
                Utc.GetDate(), new ChangeIntSet("BattlePassType", (int)BattlePassType.Premium), new ChangeIntSet("Horns", 1_000)),
        ]);
        var accounts = Connection.Server.Accounts;
        var regretted = accounts.Create().Member.MemberId;
        var deletion = new ChangeLongSet("AccountDeletionDate", Utc.GetDate() + GameVariables.Inst.AccountDeletionLeewaySeconds);
        Connection.Server.ChangeOther(regretted, deletion);
        Connection.Server.ChangeOther(Member.MemberId, MailResource.Create(Gift, "", Utc.GetDate(), [new ChangeIntAdd("Gem", 500)]));
        ComeBackAfter(clock, days: 2);

        ComeBackAfter(clock, days);
        Assert.Single(Member.Mails, mail => mail.Title == Gift && mail.EndDate == 0);
        Assert.Single(Member.Mails, mail => mail.Title == "[MAIL_QUEST_PASS_TITLE]");
        ComeBackAfter(clock, -days);
        Assert.Single(Member.Mails, mail => mail.Title == Gift);
        var pass = Member.GetBattlePass(Utc.GetDate())!;
        Assert.Equal((BattlePassType.Premium, 1_000), (pass.BattlePassType, pass.Horns));
        Assert.NotNull(accounts.Find(regretted));
        AssertSameOnServer();

        // What time brings by itself ends as it should.
        for (var week = 0; week < 5; week++) ComeBackAfter(clock, days: 7);
        Assert.Null(accounts.Find(regretted));
        Assert.Equal(BattlePassType.Free, Assert.Single(Member.BattlePasses).BattlePassType);
        Assert.Single(Member.Mails, mail => mail.Title == "[MAIL_QUEST_PASS_TITLE]");
    }

    /// <summary>Shortly before its end: somebody sets the clock ahead each evening, to wait no longer, and then right again. Once it is
    /// over it goes, however seldom they come.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatHasDaysLeftOutlivesAClockThatIsOftenAhead(bool isSeason)
    {
        var season = SeasonDataManager.GetActiveSeason(today.ToUnixTimeSeconds())!;
        var end = DateTimeOffset.FromUnixTimeSeconds(
            isSeason ? season.EndDate : GameVariables.GetNextBattlePassReset(today.ToUnixTimeSeconds()));
        using var clock = new LaterClock(end - TimeSpan.FromDays(5.5));
        EnterShop(_ =>
        [
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.QuestPassUnlocked),
            new ChangeNavigateBattlePass(Utc.GetDate(), new ChangeIntSet("BattlePassType", (int)BattlePassType.Premium)),
        ]);
        var accounts = Connection.Server.Accounts;
        var pass = Member.GetBattlePass(Utc.GetDate())!.ResourceId;
        var regretted = accounts.Create().Member.MemberId;
        Connection.Server.ChangeOther(regretted, new ChangeLongSet("AccountDeletionDate", end.ToUnixTimeSeconds()));
        ComeBackAfter(clock, days: 0);
        var begun = Member.ActiveGoals[season.GoalGroupContext][0].ResourceId;
        Connection.Server.ChangeOther(Member.MemberId, new ChangeNavigate(begun, new ChangeIntSet("Count", 1)));
        // The version that they have had until now noted no days.
        Connection.Server.Database.Execute($"delete from played_day");

        foreach (var leap in new[] { 7, 14, 7, 2, 1 })
        {
            ComeBackAfter(clock, leap);
            ComeBackAfter(clock, -leap);
            Assert.Equal(BattlePassType.Premium, Member.BattlePasses.Find(found => found.ResourceId == pass)?.BattlePassType);
            Assert.Equal(1, Member.GetTaskByResourceId(begun)?.Count);
            Assert.NotNull(accounts.Find(regretted));
            ComeBackAfter(clock, days: 1);
        }
        for (var visit = 0; visit < 4; visit++) ComeBackAfter(clock, days: 21);
        Assert.DoesNotContain(Member.BattlePasses, found => found.ResourceId == pass);
        Assert.DoesNotContain(season.GoalGroupContext, Member.ActiveGoals.Where(goals => goals.Value.Count > 0).Select(goals => goals.Key));
        Assert.Null(accounts.Find(regretted));
        AssertSameOnServer();
    }

    /// <summary>What was done by then is paid, once: also when the clock was behind, and nothing had ended yet.</summary>
    [Theory]
    [InlineData(60, true)]
    [InlineData(-60, false)]
    public void WhatHasBeenBegunGoesOnAfterALeapOfTheClock(int days, bool isPaid)
    {
        using var clock = new LaterClock(today);
        EnterShop();
        ComeBackAfter(clock, days: 1);
        var run = Assert.Single(Member.AdventureEvents);
        var context = SeasonDataManager.GetActiveSeason(Utc.GetDate())!.GoalGroupContext;
        var done = Member.ActiveGoals[context][0];
        var begun = Member.ActiveGoals[context][1];
        Connection.Server.ChangeOther(
            Member.MemberId, new ChangeNavigate(run.ResourceId, new ChangeIntSet("Completed", 1), new ChangeIntSet("RewardCollected", 0)),
            new ChangeNavigate(done.ResourceId, new ChangeIntFlagAdd("ProgressFlags", TaskResource.ProgressFlag_Complete)),
            new ChangeNavigate(begun.ResourceId, new ChangeIntSet("Count", 1)));
        ComeBackAfter(clock, days);
        ComeBackAfter(clock, -days);
        Assert.Equal(isPaid, Member.AdventureEvents.Single(other => other.EventId == run.EventId).RewardCollected);
        var goals = Member.ActiveGoals[context].ToDictionary(goal => goal.TaskId);
        Assert.Equal((isPaid, 1), (goals[done.TaskId].Collected, goals[begun.TaskId].Count));
        AssertSameOnServer();

        for (var week = 0; week < 9; week++) ComeBackAfter(clock, days: 7);
        Assert.Empty(Member.AdventureEvents);
        Assert.DoesNotContain(context, Member.ActiveGoals.Keys);
        Assert.All(
            ["[MAIL_ADVENTURE_TITLE]", "[MAIL_SEASON_NAMED_TITLE]"], title => Assert.Single(Member.Mails, mail => mail.Title == title));
    }

    /// <summary>All that runs is there again with what was earned, and is paid once.</summary>
    [Theory]
    [InlineData(7)]
    [InlineData(60)]
    public void EveryPartInWhatEndsOutlivesAClockThatWasAhead(int days)
    {
        string[] kinds = ["AdventureEventProgress", "HolidayEventProgress", "LiveEventProgress", "SeasonProgress", "TourneyProgress"];
        using var clock = new LaterClock(today - TimeSpan.FromDays(23));
        EnterShop(member =>
        [
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.LiveEventsUnlocked),
            .. member.LiveEvents.Concat<WrappedResource>(member.Tourneys).Select(over => new ChangeObjectRemove(over)),
        ]);
        var now = Utc.GetDate();
        var server = Connection.Server;
        var running = server.LiveEvents.FindRunning(now)!;
        var liveEvent = LiveEventProgressResource.Create(running.EventId, running.StartingMaxEnergy, now, active: true);
        liveEvent.Then = [.. liveEvent.Then!, new ChangeIntSet("Score", 100_000)];
        var tourney = TourneyProgressResource.Create(
            server.Tourneys.FindRunning(now)[0].TourneyId, PvPTourneyData.TourneyType.Open, 0, 6, 0, now);
        tourney.Then = [.. tourney.Then!, new ChangeIntSet("TotalPoints", 500)];
        server.ChangeOther(Member.MemberId, liveEvent, tourney);
        ComeBackAfter(clock, days: 0);
        var begun = FindBegun();
        Assert.Equal(kinds, begun.Select(part => part.Type).Distinct().Order());

        ComeBackAfter(clock, days);
        ComeBackAfter(clock, -days);
        Assert.Superset(begun, FindBegun());
        AssertSameOnServer();
        for (var week = 0; week < 9; week++) ComeBackAfter(clock, days: 7);
        // Which tourney was the last is remembered, and seasons come again.
        Assert.Equal(["SeasonProgress", "TourneyProgress"], FindBegun().Intersect(begun).Select(part => part.Type).Distinct().Order());
        Assert.Single(Member.Mails, mail => mail.BodyValues == running.Name);
        Assert.Single(Member.Mails, mail => mail.Title == "[MAIL_TOURNEY_TITLE]");

        HashSet<(string Type, long Id, int Points)> FindBegun() =>
            [.. Member.RootResource.ResourceFields.Where(part => kinds.Contains(part.Type)).Select(part => (part.Type, part.ResourceId,
                (part as LiveEventProgressResource)?.Score ?? (part as TourneyProgressResource)?.TotalPoints ?? 0))];
    }

    /// <summary>Two of its tasks are done, and the third is begun.</summary>
    [Fact]
    public void AHolidayGoesOnAfterALeapOfTheClock()
    {
        var holiday = DataManager<HolidayEventData>.Inst!.AllData![0];
        using var clock = new LaterClock(DateTimeOffset.FromUnixTimeSeconds(holiday.StartDate));
        EnterShop(_ => [new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.LiveEventsUnlocked)]);
        ComeBackAfter(clock, days: 2);
        var task = Assert.Single(Member.HolidayEvents).TaskResourceId;
        Connection.Server.ChangeOther(Member.MemberId,
            new ChangeNavigate(task, new ChangeStringSet("TaskId", holiday.TaskIds![2]), new ChangeIntSet("Count", 1)));
        ComeBackAfter(clock, days: 20);
        ComeBackAfter(clock, days: -20);
        Assert.Equal((holiday.TaskIds[2], 1), (Member.GetTaskByResourceId(task)?.TaskId, Member.GetTaskByResourceId(task)?.Count));
        Assert.False(Assert.Single(Member.HolidayEvents).HasRewardsToClaim());
        AssertSameOnServer();

        for (var visit = 0; visit < 6; visit++) ComeBackAfter(clock, days: 5);
        Assert.Empty(Member.HolidayEvents);
        Assert.Null(Member.GetTaskByResourceId(task));
        Assert.Single(Member.Mails, mail => mail.Title == "[MAIL_EVENT_TITLE]");
    }

    int FindSeason() => Member.Seasons.Single(season => season.Active).SeasonId;

    void ComeBackAfter(LaterClock clock, int days)
    {
        clock.Lead += TimeSpan.FromDays(days);
        Connection.Restart();
        LogIn();
    }

    /// <summary>Collects from everybody in the citadel, and lets them begin anew.</summary>
    void Work()
    {
        Connection.Await(Room.Do_ChangeRoom(RoomType.Tavern));
        var citadel = Connection.Enter<ClientRoom_Tavern>();
        foreach (var building in Working.ToArray()) Connection.Await(citadel.Do_FollowerCollect(building.Hash));
        foreach (var role in new[] { "Mage", "Locksmith" })
            Assert.False(Connection.Await(citadel.Do_FollowerCraft(ResourceCache.TypeHash[role])).GetError(), role);
    }
}
