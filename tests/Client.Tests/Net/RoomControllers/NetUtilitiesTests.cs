/*
 * Checks the two waiting helpers, one for requests and one for rooms. Callbacks raise a counter,
 * so the tests see both that they ran and that they ran only once. Refused supplies requests that
 * have already failed.
 */
namespace Ostrevan.Client.Tests.Net.RoomControllers;

public sealed class NetUtilitiesTests(ServerContentFixture fixture) : IDisposable
{
    readonly RoomBench bench = new(fixture);

    Client Client => bench.Server.Client;

    public void Dispose() => bench.Dispose();

    [Fact]
    public void RefusalsAreReadOneAfterTheOtherBeforeItGoesOn()
    {
        var finished = 0;
        var first = Refused("First.");
        var second = Refused("Second.");
        // Both requests are refused before the wait begins. Closing the first dialog brings up the
        // second, and only closing that one runs the callback.
        NetUtilities.BeginAwaitSyncComplete(Client, [first, second], () => finished++);
        Assert.Equal("First.", bench.ReadDialog());
        Assert.Equal(0, finished);
        Assert.Equal("Second.", bench.ReadDialog());
        Assert.Equal(1, finished);

        // With ignoreError the same refusal shows no dialog, and the callback has run by the time
        // the call returns.
        NetUtilities.BeginAwaitSyncComplete(Client, first, () => finished++, ignoreError: true);
        Assert.Equal(2, finished);
    }

    [Fact]
    public void ARoomIsReachedWhenTheRequestIsDoneAndTheClientInIt()
    {
        var reached = 0;
        var request = bench.NetRoom.Do_JoinSecondaryRoom(RoomType.Friend);
        // The client is in the Anchor room already, so only the open request holds the callback
        // back.
        NetUtilities.BeginAwaitRoom(Client, (int)RoomType.Anchor, () => reached++, request);
        bench.Frames();
        Assert.Equal(0, reached);
        bench.Server.Reply();
        bench.Frames();
        Assert.Equal(1, reached);

        // The killed wait must stay silent: if it ran too, the counter would end at 3 instead of
        // 2.
        NetUtilities.BeginAwaitRoom(Client, (int)RoomType.Friend, () => reached++).Kill();
        NetUtilities.BeginAwaitRoom(Client, (int)RoomType.Friend, () => reached++);
        bench.Frames();
        Assert.Equal(1, reached);
        bench.Server.Send("RoomJoin", Blob.Of(9L, (int)RoomType.Friend, false, 5, false, true, Blob.Of(new FriendRoomInfo())));
        bench.Frames();
        Assert.Equal(2, reached);
    }

    SyncInfo Refused(string error)
    {
        // Refuse names no request, so each one is refused right after it is made.
        var request = bench.NetRoom.Do_SkipMinionRest(1);
        bench.Server.Refuse(error);
        return request;
    }
}
