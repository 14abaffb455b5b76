namespace Ostrevan.Client.Tests.Server;

/// <summary>The quest pass over a real connection.</summary>
public sealed class QuestPassTests(ServerContentFixture fixture) : HubVisit(fixture)
{
    static readonly ResourceChange open = new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.QuestPassUnlocked);
    static GameVariables Rules => GameVariables.Inst;

    BattlePassResource Pass => Member.GetBattlePass(Member.LastResetDate)!;

    ClientRoom_QuestPass EnterPass(params ResourceChange[] given)
    {
        Connection.Await(Enter(_ => [open.Clone()]).Do_ChangeRoom(RoomType.QuestPass, ""));
        var room = Connection.Enter<ClientRoom_QuestPass>();
        Connection.Server.ChangeOther(Member.MemberId, given);
        Connection.Await(room.Do_GetServerTime());
        return room;
    }

    static ResourceChange WithHorns(int levels) =>
        new ChangeNavigateBattlePass(Utc.GetDate(), new ChangeIntAdd("Horns", levels * Rules.HornsPerBattlePassLevel));

    [Fact]
    public void EveryRewardIsPaidOnceAndABetterPassPaysTheRest()
    {
        var room = EnterPass(new ChangeIntSet("Crown", 1000), WithHorns(1));
        var gems = Member.Gems;
        Assert.Equal(30, room.GetConsolidatedRewards(0, premiumRewards: false).GetAmount());
        Assert.True(Connection.Await(room.Do_CollectBattlePassReward(Pass.ResourceId, 0, premiumReward: true)).GetError());
        Assert.True(Connection.Await(room.Do_CollectBattlePassReward(Pass.ResourceId, 1, premiumReward: false)).GetError());
        Assert.False(Connection.Await(room.Do_CollectBattlePassReward(Pass.ResourceId, 0, premiumReward: false)).GetError());
        Assert.True(Connection.Await(room.Do_CollectBattlePassReward(Pass.ResourceId, 0, premiumReward: false)).GetError());
        Assert.Equal(gems + 30, Member.Gems);

        // All of the first level: once more what was free, and twice the other.
        Assert.False(Connection.Await(room.Do_UpgradeBattlePassType(Pass.ResourceId, 0, 2)).GetError());
        Assert.Equal((BattlePassType.PremiumPlus, 0), (Pass.BattlePassType, Member.Crowns));
        Assert.True(Connection.Await(room.Do_UpgradeBattlePassType(Pass.ResourceId, 0, 2)).GetError());
        Connection.Await(room.Do_CollectBattlePassReward(Pass.ResourceId, 0, premiumReward: true));
        Assert.Equal(gems + 30 + 2 * 75, Member.Gems);
        Assert.False(Connection.Await(room.Do_CollectAllBattlePassRewards(Pass.ResourceId)).GetError());
        Assert.Equal(gems + 2 * 30 + 2 * 75, Member.Gems);
        Assert.False(Pass.HasResourcesToCollect());
        Assert.True(Connection.Await(room.Do_CollectAllBattlePassRewards(Pass.ResourceId)).GetError());
        AssertSameOnServer();
    }

    [Fact]
    public void ALevelIsBoughtOnceForEachPress()
    {
        var room = EnterPass(new ChangeIntSet("Gem", 400), new ChangeNavigateBattlePass(Utc.GetDate(), new ChangeIntAdd("Horns", 35)));
        Assert.False(Connection.Await(room.Do_UnlockNextBattlePassLevel(Pass.ResourceId, 0)).GetError());
        Assert.True(Connection.Await(room.Do_UnlockNextBattlePassLevel(Pass.ResourceId, 0)).GetError());
        Assert.Equal((1, 400 - 97), (Pass.GetCurrentLevel(), Member.Gems));
        AssertSameOnServer();
    }

    /// <summary>Nobody has to collect the horns of a task.</summary>
    [Fact]
    public void ATaskThatIsDoneBringsItsHornsAtOnce()
    {
        // On the first day that asks for coins.
        using var later = new LaterClock(TimeSpan.Zero);
        var room = EnterPass();
        var account = Remember();
        while (FindTask("QuestPass_Daily_Coins") == null)
        {
            later.Lead += TimeSpan.FromDays(1);
            Connection.Await(ReturnTo(account).Do_ChangeRoom(RoomType.QuestPass, ""));
            room = Connection.Enter<ClientRoom_QuestPass>();
        }
        var task = FindTask("QuestPass_Daily_Coins")!;
        Assert.Equal([6, 6, 6], room.NetRoomInfo.QuestPassTasksData.Select(kind => kind.Length));
        Assert.Equal("Horns",
            Assert.IsType<ChangeIntAdd>(
                Assert.Single(room.NetRoomInfo.QuestPassTasksData[0][0].Rewards!.GetResourceRewardChanges())).ResourceType);
        // The second level brings 600 coins, more than the task asks for.
        Connection.Server.ChangeOther(Member.MemberId, [WithHorns(2)]);
        Connection.Await(room.Do_GetServerTime());
        Assert.False(Connection.Await(room.Do_CollectAllBattlePassRewards(Pass.ResourceId)).GetError());
        Connection.Await(room.Do_GetServerTime());
        Assert.True(task.Collected);
        Assert.Equal(2 * Rules.HornsPerBattlePassLevel + 25, Pass.Horns);
        AssertSameOnServer();
    }

    TaskResource? FindTask(string id) => Member.ActiveGoals[Member.TASK_CONTEXT_QUEST_PASS_DAILY].Find(task => task.TaskId == id);

    [Fact]
    public void NoDayAsksForWhatTheDayBeforeHasAskedFor()
    {
        using var later = new LaterClock(TimeSpan.Zero);
        EnterPass();
        var account = Remember();
        var seen = new HashSet<string>();
        string[] yesterday = [];
        for (var day = 0; day < 13; day++, later.Lead += TimeSpan.FromDays(1))
        {
            ReturnTo(account);
            string[] today = [.. Member.ActiveGoals[Member.TASK_CONTEXT_QUEST_PASS_DAILY].Select(task => task.TaskId)];
            Assert.Equal((6, 0), (today.Length, today.Intersect(yesterday).Count()));
            seen.UnionWith(yesterday = today);
        }
        Assert.Equal(TaskDataManager.GetTasks(Member.TASK_CONTEXT_QUEST_PASS_DAILY)!.Length, seen.Count);
    }

    [Fact]
    public void ThePassEndsOnItsDayAndWhatWasEarnedComesByMail()
    {
        EnterPass(WithHorns(2));
        var account = Remember();
        var old = Pass.Date;
        var daily = Member.ActiveGoals[Member.TASK_CONTEXT_QUEST_PASS_DAILY][0].ResourceId;
        using var later = new LaterClock(TimeSpan.FromSeconds(GameVariables.GetNextBattlePassReset(old) - Member.GetDate() + 60));
        ReturnTo(account);
        Assert.Equal((GameVariables.GetNextBattlePassReset(old), 0), (Assert.Single(Member.BattlePasses).Date, Pass.Horns));
        var mail = Assert.Single(Member.Mails, mail => mail.Title == "[MAIL_QUEST_PASS_TITLE]");
        Assert.Equal(["Gem", "Coin"], mail.GetResourceChangeList().Select(change => Assert.IsType<ChangeIntAdd>(change).ResourceType));
        Assert.DoesNotContain(Member.ActiveGoals[Member.TASK_CONTEXT_QUEST_PASS_DAILY], task => task.ResourceId == daily);
        Assert.All(Member.TASK_CONTEXT_QUEST_PASS_ALL, context => Assert.Equal(6, Member.ActiveGoals[context].Count));
        AssertSameOnServer();
        ReturnTo(account);
        Assert.Single(Member.Mails, mail => mail.Title == "[MAIL_QUEST_PASS_TITLE]");
    }

    /// <summary>It is on sale until the player has come home.</summary>
    [Fact]
    public void WhatIsBoughtForAPassThatHasJustEndedIsPaidInFull()
    {
        var room = EnterPass(new ChangeIntSet("Crown", 1000), new ChangeIntSet("Gem", 400), WithHorns(1));
        var account = Remember();
        Wait((int)((GameVariables.GetNextBattlePassReset(Pass.Date) - Member.GetDate()) / 3600) + 1);
        Assert.False(Connection.Await(room.Do_UnlockNextBattlePassLevel(Pass.ResourceId, 1)).GetError());
        Assert.False(Connection.Await(room.Do_UpgradeBattlePassType(Pass.ResourceId, 0, 2)).GetError());
        ReturnTo(account);
        Assert.Equal(0, Pass.Horns);
        var mail = Assert.Single(Member.Mails, mail => mail.Title == "[MAIL_QUEST_PASS_TITLE]");
        // All of both levels, and that twice.
        Assert.Equal([("Gem", 2 * (30 + 75)), ("Coin", 2 * (600 + 1600))],
            mail.GetResourceChangeList().Cast<ChangeIntAdd>().Select(change => (change.ResourceType, change.Value)));
    }

    /// <summary>In the last hours there are only the tasks that stand there: six for 25, 75 and 350 horns each. For those that ask for
    /// more challenges than are left it is too late.</summary>
    [Fact]
    public void ThePassKnowsHowFarItCanStillCome()
    {
        var tasks = EnterPass(WithHorns(2)).NetRoomInfo.QuestPassTasksData;
        int[] horns = [25, 75, 350];
        var lost = tasks.Index().Sum(
            kind => horns[kind.Index] * kind.Item.Count(task => task.Type == TaskData.TYPE_COMPLETE_CHALLENGES));
        Wait((int)((GameVariables.GetNextBattlePassReset(Pass.Date) - Member.GetDate()) / 3600));
        Assert.Equal(2 + (2700 - lost) / 100, PassReach.FindLevel(Pass, tasks, Member));
        Wait(-24);
        Assert.Equal(2 + (2850 - lost) / 100, PassReach.FindLevel(Pass, tasks, Member));
        Wait(-14 * 24);
        Assert.Equal(Rules.MaxBattlePassLevel, PassReach.FindLevel(Pass, tasks, Member));
    }
}
