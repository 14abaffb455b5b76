namespace Ostrevan.Client.Tests.Server;

public sealed class MinionMissionTests(ServerContentFixture fixture) : CollectableVisit(fixture)
{
    const int ChestOfTierOne = FirstChest + 1;

    MissionResource Mission => Member.ChestMissions.Single();
    MinionResource Minion => Member.GetMinion(FirstMinion)!;

    [Fact]
    public void AMinionOpensOneChestAtATimeAndRestsAfterwards()
    {
        var hub = EnterRich();
        AssertDone(hub.Do_MissionNew(ChestOfTierOne, FirstMinion));
        Assert.False(Minion.CanBeConsumed(out _));
        AssertRefused("[CONSUME_ERROR_MINION_BUSY]", hub.Do_MissionNew(FirstChest, FirstMinion));
        AssertRefused("[ERROR_OUT_OF_DATE]", hub.Do_MissionNew(ChestOfTierOne, FirstMinion + 1));
        AssertRefused("[CANNOT_AFFORD]", hub.Do_UnlockChest(ChestOfTierOne, allowKeys: false, allowGems: true));
        AssertRefused("[ERROR_MISSION_RUNS]", hub.Do_MissionAccept(Mission.ResourceId));

        Wait(hours: 24);
        var opened = Connection.Await(hub.Do_MissionAccept(Mission.ResourceId));
        var (rewards, bonus) = opened.Result;
        Assert.NotEmpty(rewards);
        Assert.True(bonus is ChangeEmpty or ChangeIntAdd);
        Assert.Null(Member.GetChest(ChestOfTierOne));
        Assert.True(Minion.IsResting && Minion.CanBeConsumed(out _));
        AssertRefused("[CONSUME_ERROR_MINION_BUSY]", hub.Do_MissionNew(FirstChest, FirstMinion));

        var food = Member.RootResource.GetInt("Food");
        AssertDone(hub.Do_SkipMinionRest(FirstMinion));
        Assert.True(!Minion.IsResting && Member.RootResource.GetInt("Food") < food);
        AssertDone(hub.Do_MissionNew(FirstChest, FirstMinion));
        AssertSameOnServer();
    }

    [Theory]
    [InlineData("cancel", true, false)]
    [InlineData("key", false, false)]
    [InlineData("salvage", false, false)]
    [InlineData("skip", false, true)]
    public void AMissionEndsEarly(string way, bool isChestLeft, bool isResting)
    {
        var hub = EnterRich();
        AssertDone(hub.Do_MissionNew(ChestOfTierOne, FirstMinion));
        AssertDone(way switch
        {
            "cancel" => hub.Do_MissionCancel(Mission.ResourceId),
            "key" => hub.Do_UnlockChest(ChestOfTierOne, allowKeys: true, allowGems: false),
            "salvage" => hub.Do_SalvageChest(ChestOfTierOne),
            _ => hub.Do_MissionSkip(Mission.ResourceId),
        });
        Assert.Equal((isChestLeft, isResting), (Member.GetChest(ChestOfTierOne) != null, Minion.IsResting));
        Assert.Empty(Member.ChestMissions);
        Assert.Equal(0, Minion.Flags & CollectableUtility.FlagTypes.NotConsumable);
        AssertSameOnServer();
    }
}
