namespace Ostrevan.Client.Tests.Server;

/// <summary>Kingdoms, played by several people over real connections.</summary>
public sealed class KingdomTests(ServerContentFixture fixture) : KingdomVisit(fixture)
{
    /// <summary>From the founding to the last one who closes the door.</summary>
    [Fact]
    public void AKingdomIsFoundedJoinedLedAndLeft()
    {
        var (leader, second, third) = (Join(), Join(), Join());
        Do(RoomOf(leader).Do_Create("The Night Shelf"));
        var kingdom = leader.Member!.KingdomId;
        Assert.Equal((3, "The Night Shelf"), (leader.Member.KingdomRank, RoomOf(leader).NetRoomInfo.Kingdom!.Name));
        Assert.True(Await(RoomOf(second).Do_Create("the night shelf")).GetError());

        var found = Assert.Single(Await(RoomOf(second).Do_KingdomSearch(-1, -1, -1, -1, "night", 0)).Result);
        Assert.Equal((kingdom, 1), (found.KingdomId, found.MemberCount));
        foreach (var other in new[] { second, third }) Do(RoomOf(other).Do_Join(kingdom));
        AssertAllAgree();
        Assert.Equal(3, RoomOf(leader).NetRoomInfo.MemberInfos.Count);

        Do(RoomOf(leader).Do_Promote(second.Member!.MemberId, 1));
        Do(RoomOf(leader).Do_Promote(second.Member.MemberId, 2));
        AssertAllAgree();
        Do(RoomOf(leader).Do_TransferLeadership(second.Member.MemberId));
        AssertAllAgree();
        Do(RoomOf(second).Do_Kick(third.Member!.MemberId));
        AssertAllAgree();
        Assert.False(third.Member.IsInKingdom);

        Do(RoomOf(second).Do_Leave(kingdom, disband: false));
        AssertAllAgree();
        Assert.Equal(3, leader.Member.KingdomRank);
        Do(RoomOf(leader).Do_Leave(kingdom, disband: false));
        AssertAllAgree();
        Assert.Null(Server.Kingdoms.Find(kingdom));
        Leave();
    }
}
