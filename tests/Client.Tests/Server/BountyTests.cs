using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Bounties over a real connection.</summary>
public sealed class BountyTests(ServerContentFixture fixture) : HubVisit(fixture)
{
    const string Context = Member.TASK_CONTEXT_DAILY_BOUNTIES;

    TaskIdGroupResource Offers => Member.GetAvailableTasksInContext(Context)!;

    ClientRoom_Tavern EnterTavern(Func<Member, ResourceChange[]>? prepare = null)
    {
        Connection.Await(Enter(prepare).Do_ChangeRoom(RoomType.Tavern, ""));
        return Connection.Enter<ClientRoom_Tavern>();
    }

    /// <summary>As the menu asks for it.</summary>
    SyncInfo Take(ClientRoom_Tavern room, int slot, int choice, int gems = 0) =>
        Connection.Await(room.Do_SelectDailyBounty(slot, choice, Offers.GetTaskId(choice), Member.BountyTokens, gems));

    [Fact]
    public void ATokenBuysABountyAndAnotherOneIsOnOfferThen()
    {
        var room = EnterTavern();
        var tokens = Member.BountyTokens;
        var task = Offers.GetTaskId(2);
        Assert.Equal(GameVariables.Inst.DailyBountyTokens, tokens);
        Assert.NotEmpty(room.GetRewards(TaskDataManager.GetTask(task)!));

        var taken = Take(room, 1, 2);
        Assert.False(taken.GetError(), taken.GetResult() as string);
        Assert.Equal((task, tokens - 1), (Member.GetDailyBounty(1)!.TaskId, Member.BountyTokens));
        string[] kinds = [task.Split('_')[^1],
            .. Enumerable.Range(0, Offers.Count).Select(choice => Offers.GetTaskId(choice).Split('_')[^1])];
        Assert.Distinct(kinds);
        // The same press again means another bounty by now.
        Assert.True(Connection.Await(room.Do_SelectDailyBounty(2, 2, task, tokens, 0)).GetError());
        AssertSameOnServer();
    }

    /// <summary>Whoever was shown a token never pays in gems, and nobody pays more than they were shown.</summary>
    [Fact]
    public void ABountyInPlaceOfAnUnfinishedOneCostsMoreGemsEachTime()
    {
        var room = EnterTavern(_ => [new ChangeIntSet("Gem", 100)]);
        var prices = GameVariables.Inst.DailyBountyResetGemCosts;
        Take(room, 0, 0);
        Assert.True(Take(room, 0, 1).GetError());
        Assert.False(Take(room, 0, 1, prices[0]).GetError());
        Assert.True(Take(room, 0, 1, prices[0]).GetError());
        Assert.False(Take(room, 0, 1, prices[1]).GetError());
        Assert.Equal((100 - prices[0] - prices[1], 3, 2), (Member.Gems, Member.BountyTokens, Member.DailyBountyPurchaseCount));
        Assert.True(Take(room, 0, 1, prices[2]).GetError());
        Assert.Single(Member.ActiveGoals[Context]);
        AssertSameOnServer();
    }

    [Fact]
    public void ABountyThatIsGivenUpMakesRoomAndKeepsItsToken()
    {
        var room = EnterTavern();
        Take(room, 3, 0);
        var task = Member.GetDailyBounty(3)!.TaskId;
        Assert.False(Connection.Await(room.Do_AbandonDailyBounty(task)).GetError());
        Assert.Equal((null, 3), (Member.GetDailyBounty(3), Member.BountyTokens));
        Assert.True(Connection.Await(room.Do_AbandonDailyBounty(task)).GetError());
        AssertSameOnServer();
    }

    [Fact]
    public void FinishedBountiesPayOnceAndTheirSlotsAreFree()
    {
        var room = EnterTavern(_ =>
            [Done(901, "DailyBounty_Bronze_Loudwork"), Done(902, "DailyBounty_Silver_Spoken"), new ChangeLongSet("DailyBountyId0", 901),
                new ChangeLongSet("DailyBountyId2", 902)]);
        var coins = Member.Coin;
        var gems = Member.Gems;
        var paid = Connection.Await(room.Do_CollectDailyBountyRewards(2));
        Assert.False(paid.GetError(), paid.GetResult() as string);
        Assert.Equal((coins + 300, gems + 8), (Member.Coin, Member.Gems));
        Assert.Equal(["Coin", "Food", "ChestKey0", "Gem", "ShardArmor", "ChestKey1"],
            RewardUtility.GetDisplayResourceChangeRewards((List<ResourceChange>)paid.GetResult()!)
                .Select(reward => ((ChangeIntAdd)reward).ResourceType));
        Assert.True(Connection.Await(room.Do_CollectDailyBountyRewards(2)).GetError());
        Assert.False(Take(room, 0, 0).GetError());
        Assert.Equal((3, gems + 8), (Member.BountyTokens, Member.Gems));
        AssertSameOnServer();
    }

    /// <summary>Those keep their slots, and nearly every kind that beginners know is in a slot or on offer then.</summary>
    [Fact]
    public void WhoeverWasPaidForFourBountiesIsNotOfferedTheSameTwice()
    {
        const int level = 7, hedgeGoblin = 100008;
        string[] paid = ["Bronze_Goosewages", "Bronze_Weeding", "Bronze_Loudwork", "Bronze_Spoken"];
        var room = EnterTavern(member =>
        [
            .. ReachLevel(member, level), Beat(hedgeGoblin),
            .. paid.Select((task, slot) => Done(901 + slot, $"DailyBounty_{task}", TaskResource.ProgressFlag_Collected)),
            .. paid.Select((_, slot) => new ChangeLongSet(ResourceCache.DailyBountyResourceName(slot), 901 + slot)),
        ]);
        for (var slot = 0; slot < paid.Length; slot++)
        {
            Assert.False(Take(room, slot, 0).GetError());
            Assert.Distinct(Member.ActiveGoals[Context].Where(task => !task.Collected).Select(task => task.TaskId)
                .Concat(Enumerable.Range(0, Offers.Count).Select(Offers.GetTaskId)).Select(task => task.Split('_')[^1]));
        }
    }

    /// <summary>Skirmishes alone bring a hero to any level, also in the first chapter.</summary>
    [Fact]
    public void NobodyIsSentAfterEnemiesWhomTheStoryHasYetToBring()
    {
        const int level = 20, draws = 60, mothPage = 100021;
        var room = EnterTavern(member => [.. ReachLevel(member, level), Beat(mothPage), new ChangeIntSet("BountyToken", draws)]);
        HashSet<string> offered = [];
        for (var draw = 0; draw < draws; draw++)
        {
            offered.UnionWith(Enumerable.Range(0, Offers.Count).Select(choice => Offers.GetTaskId(choice).Split('_')[^1]));
            Assert.False(Take(room, 0, 0).GetError());
            Assert.False(Connection.Await(room.Do_AbandonDailyBounty(Member.GetDailyBounty(0)!.TaskId)).GetError());
        }
        Assert.Contains("Dusting", offered);
        Assert.DoesNotContain("Lowtide", offered);
    }

    [Fact]
    public void ABountyCanBeGivenUpAlsoWhenTheSameOneWasPaidBefore()
    {
        const string task = "DailyBounty_Bronze_Loudwork";
        var room = EnterTavern(_ =>
        [
            Done(901, task, TaskResource.ProgressFlag_Collected), Begun(902, task, 0), new ChangeLongSet("DailyBountyId0", 901),
            new ChangeLongSet("DailyBountyId1", 902),
        ]);
        Assert.False(Connection.Await(room.Do_AbandonDailyBounty(task)).GetError());
        Assert.Equal((901, null), (Member.GetDailyBounty(0)?.ResourceId, Member.GetDailyBounty(1)));
        AssertSameOnServer();
    }

    static IEnumerable<ResourceChange> ReachLevel(Member member, int level) =>
        member.Heroes.Select(hero => new ChangeNavigate(hero.ResourceId, new ChangeIntSet("Level", level)));

    static ChangeBitArrayFlagAdd Beat(int enemy) => new("EnemiesDefeated", enemy - CharacterData.BASE_ENEMY_CHARACTER_ID);

    static ChangeObjectAdd Done(long id, string task, int flags = 0) => Begun(id, task, TaskResource.ProgressFlag_Complete | flags);

    static ChangeObjectAdd Begun(long id, string task, int flags) => new("Task",
    [
        new ChangeStringSet("TaskId", task), new ChangeStringSet("Context", Context),
        new ChangeIntSet("ProgressFlags", TaskResource.ProgressFlag_InProgress | flags),
    ]) { ResourceId = id };
}
