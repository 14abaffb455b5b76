using Ostrevan.Server.Net;

namespace Ostrevan.Client.Tests.Server;

/// <summary>What one player's request changes for another.</summary>
public sealed class ChangeOtherTests(ServerContentFixture fixture) : HubVisit(fixture)
{
    static readonly ResourceChange[] gift = [new ChangeIntAdd("Coin", 7)];

    GameServer Server => Connection.Server;

    [Fact]
    public void WhoIsInTheGameHearsOfItAndHasItStored()
    {
        Enter();
        var coins = Member.Coin;
        Server.ChangeOther(Member.MemberId, gift);
        Connection.Step(() => Member.Coin == coins + 7);
        AssertSameOnServer();
    }

    [Fact]
    public void WhoIsAwayFindsItLater()
    {
        Enter();
        var (other, _) = Server.Accounts.Create();
        Server.Database.Store(() =>
        {
            Server.ChangeOther(other.MemberId, gift);
            Server.ChangeOther(other.MemberId, gift);
        });
        Assert.Equal(other.Coin + 14, Server.Accounts.Load(other.MemberId).Coin);
    }

    [Fact]
    public void ARequestThatFailsLeavesNothingBehind()
    {
        Enter();
        var (other, _) = Server.Accounts.Create();
        var before = (Member.Coin, ReadAccounts());
        Assert.Throws<RefusedException>(() => Server.Database.Store(() =>
        {
            Server.ChangeOther(other.MemberId, gift);
            Server.ChangeOther(Member.MemberId, gift);
            Server.ChangeOther(other.MemberId, new ChangeIntRemove("Coin", -1_000_000));
        }));
        AssertSameOnServer();
        Assert.Equal(before.Coin, Member.Coin);
        Assert.Equal(before.Coin, Server.Sessions.Single().Member!.Coin);
        Assert.Equal(before.Item2, ReadAccounts());
    }
}
