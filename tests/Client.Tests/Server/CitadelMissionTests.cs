namespace Ostrevan.Client.Tests.Server;

/// <summary>Minions who go out together, and the goals that a player has always before them.</summary>
public sealed class CitadelMissionTests(ServerContentFixture fixture) : CitadelVisit(fixture)
{
    MinionMissionResource First => Member.MinionMissions[0];

    [Fact]
    public void EachDayBringsOtherMissionsThatExpire()
    {
        EnterCitadel();
        Assert.Equal(3, Member.MinionMissions.Count);
        AssertDone(Room.Do_MinionMissionStart(First.ResourceId, [FindFitting(First)]));
        var running = First.ResourceId;
        var others = Member.MinionMissions.Skip(1).Select(mission => mission.ResourceId).ToArray();
        Wait(hours: 24);
        Connection.Await(Room.Do_ChangeRoom(RoomType.Anchor));
        Connection.Enter<ClientRoom_Anchor>();
        Assert.Equal(4, Member.MinionMissions.Count);
        Assert.NotNull(Member.MinionMissions.Find(mission => mission.ResourceId == running));
        Assert.DoesNotContain(Member.MinionMissions, mission => others.Contains(mission.ResourceId));
        Assert.Distinct(Member.MinionMissions.Select(mission => mission.Name));
        AssertSameOnServer();
    }

    /// <summary>The minions are still as good.</summary>
    [Fact]
    public void ThereAreErrandsAlsoForWhoeverHasSentTheirBestHeroAway()
    {
        Enter(_ => [new ChangeIntSet("HighestHeroLevel", 50)]);
        Assert.Equal((1, GameVariables.Inst.MinionMissions.DailyMinionSlotsBasic), (Hero.Level, Member.MinionMissions.Count));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void MinionsAreBusyUntilTheyBringTheirRewardHome(bool isSkipped)
    {
        EnterCitadel();
        var mission = First.ResourceId;
        var minion = FindFitting(First);
        AssertRefused("[SELECT_MINION]", Room.Do_MinionMissionStart(mission, []));
        AssertRefused("[SELECT_MINION]", Room.Do_MinionMissionStart(mission, [-1]));
        AssertRefused("[ERROR]", Room.Do_MinionMissionStart(mission, [minion, .. Enumerable.Repeat(-1L, 6)]));
        AssertDone(Room.Do_MinionMissionStart(mission, [minion]));
        AssertRefused("[ERROR_OUT_OF_DATE]", Room.Do_MinionMissionStart(mission, [minion]));
        AssertRefused("[CONSUME_ERROR_MINION_BUSY]", Room.Do_MinionMissionStart(Member.MinionMissions[1].ResourceId, [minion]));
        AssertRefused("[CONSUME_ERROR_MINION_BUSY]", Room.Do_SalvageMinion(minion));
        AssertRefused("[ERROR_OUT_OF_DATE]", Room.Do_MinionMissionCollectReward(mission));
        if (!isSkipped) Wait(hours: 24);
        var home = Connection.Await(isSkipped ? Room.Do_MinionMissionSkip(mission) : Room.Do_MinionMissionCollectReward(mission));
        Assert.False(home.GetError(), home.GetResult() as string);
        Assert.NotEmpty(home.Result.GetResourceRewardChanges());
        Assert.Equal(isSkipped, home.Result.OfType<ChangeIntRemove>().Any());
        AssertRefused("[ERROR_OUT_OF_DATE]", Room.Do_MinionMissionCollectReward(mission));
        Assert.Equal((2, true), (Member.MinionMissions.Count, Member.GetMinion(minion)!.CanBeConsumed(out _)));
        AssertSameOnServer();
    }

    /// <summary>As chests, errands can be collected when the player's clock says so.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(60, false)]
    public void TheServersClockMayBeAMomentBehind(int seconds, bool isHome)
    {
        EnterCitadel();
        var mission = First;
        AssertDone(Room.Do_MinionMissionStart(mission.ResourceId, [FindFitting(mission)]));
        var account = Connection.Server.Sessions.Single().Member!;
        account.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("DateOffset", account.DateOffset + mission.Duration - seconds)));
        Assert.Equal(isHome, !Connection.Await(Room.Do_MinionMissionCollectReward(mission.ResourceId)).GetError());
    }

    /// <summary>The price is read on the button until the very end, as with chests.</summary>
    [Fact]
    public void WhoeverHurriesACrewThatHasJustComeHomePaysNothing()
    {
        EnterCitadel();
        var mission = First.ResourceId;
        AssertDone(Room.Do_MinionMissionStart(mission, [FindFitting(First)]));
        Wait(hours: 24);
        var coins = Member.Coin;
        var home = Connection.Await(Room.Do_MinionMissionSkip(mission));
        Assert.False(home.GetError(), home.GetResult() as string);
        Assert.NotEmpty(home.Result.GetResourceRewardChanges());
        Assert.InRange(Member.Coin, coins, int.MaxValue);
        AssertSameOnServer();
    }

    /// <summary>Only what gathers by itself stops there.</summary>
    [Fact]
    public void WhatMinionsBringHomeArrivesAlsoInAFullPurse()
    {
        EnterCitadel();
        Give(new ChangeNavigate(First.ResourceId, new ChangeStringSet("Reward", """[{ChangeIntAdd,"Coin",500}]""")));
        AssertDone(Room.Do_MinionMissionStart(First.ResourceId, [FindFitting(First)]));
        Wait(hours: 24);
        Give(new ChangeIntSet("Coin", 1_000_000));
        AssertDone(Room.Do_FollowerCollectAll([Constants.Followers.CitadelHash]));
        Assert.InRange(Member.Coin, 1_000_500, int.MaxValue);
        AssertSameOnServer();
    }

    [Fact]
    public void GoalsBeginWithWhatIsTrueAndPayOnce()
    {
        EnterCitadel();
        // Sixteen followers came home with the hero.
        foreach (var (step, isLast) in new[] { (1, false), (2, false), (3, false), (4, false), (5, true) })
        {
            var goal = Member.GetTaskByTaskId($"Goals_Progress_Followers_{step}")!;
            var gems = Member.Gems;
            AssertDone(Room.Do_AcceptGoalsReward(goal.ResourceId));
            Assert.True(Member.Gems > gems);
            AssertRefused("[ERROR_OUT_OF_DATE]", Room.Do_AcceptGoalsReward(goal.ResourceId));
            Assert.Equal(isLast, Member.GetTaskByTaskId($"Goals_Progress_Followers_{step + 1}") == null);
        }
        var achievement = Member.GetTaskByTaskId("Achievement_05")!;
        AssertDone(Room.Do_AcceptGoalsReward(achievement.ResourceId));
        AssertRefused("[ERROR_OUT_OF_DATE]", Room.Do_AcceptGoalsReward(achievement.ResourceId));

        // None of them begins again at home.
        var count = Member.ActiveGoals.Values.Sum(tasks => tasks.Count);
        Connection.Await(Room.Do_ChangeRoom(RoomType.Anchor));
        Connection.Enter<ClientRoom_Anchor>();
        Assert.Equal(count, Member.ActiveGoals.Values.Sum(tasks => tasks.Count));
        AssertSameOnServer();
    }

    [Fact]
    public void WhatIsDoneWhileARewardWaitsCountsForTheNextGoal()
    {
        EnterCitadel();
        AssertDone(Room.Do_MassSalvageMinions([.. Enumerable.Range(FirstMinion, 12)]));
        AssertDone(Room.Do_SalvageMinion(FirstMinion + 12));
        AssertDone(Room.Do_AcceptGoalsReward(Member.GetTaskByTaskId(SalvageTask)!.ResourceId));
        var next = Member.GetTaskByTaskId("Goals_Collection_Salvage_2")!;
        Assert.Equal((13, false), (next.Count, next.Completed));
        AssertSameOnServer();
    }

    /// <summary>The player has done all there was of it before.</summary>
    [Fact]
    public void ATrackThatHasGrownGoesOnWhereItEnded()
    {
        var done = TaskDataManager.GetTask("Goals_Battle_Wins_1")!;
        var next = TaskDataManager.GetTask("Goals_Battle_Wins_2")!;
        EnterCitadel(new ChangeBitArrayFlagAdd(ResourceCache.CompletedTaskContextId("Goals_Battle"), done.ContextId));
        Assert.Null(Member.GetTaskByTaskId(done.Id!));
        Assert.Equal(done.Amount, Member.GetTaskByTaskId(next.Id!)!.Count);
    }

    /// <summary>The server counts the minions by what has come.</summary>
    [Theory]
    [InlineData(0, 8)]
    [InlineData(3, 32)]
    public void ACrewIsPackedWithoutItsSize(int minions, int size)
    {
        var packed = Blob.Of(new MissionCrew(5, [.. Enumerable.Range(7, minions)]));
        Assert.Equal(size, packed.GetSize());
        packed.SetOffset(0);
        Assert.Equal(minions, packed.UnpackObject<MissionCrew>().Minions.Length);
    }

    long FindFitting(MinionMissionResource mission) => Member.Minions.Find(minion => !Member.IsMinionOnMission(minion.ResourceId)
        && mission.GetRequiredElementForSlot(0) is var element
        && (element == ElementType.None || DataManager<MinionData>.Get(minion.MinionId)!.Element == element))!.ResourceId;
}
