/*
 * Drives a client through handshake, requests, lost sockets, room changes and refusals, with a
 * fake server in place of the network and a clock moved by hand. The constructor sets Utc.Clock
 * and builds the server, whose client is already connected. Tests queue requests with SyncSend,
 * let Update move the client on, and answer through the server; Reply names a request by its
 * number, counted from 1. Utc.Clock is shared by the whole process, so Dispose puts the system
 * clock back.
 */
using System.Text;

namespace Ostrevan.Game.Tests.Net;

/// <summary>
/// Sits in the collection of tests that run alone, because a test running beside it would read the
/// hand-moved time from Utc.Clock.
/// </summary>
[Collection(nameof(GameServicesCollection))]
public sealed class ReltorClientTests : IDisposable
{
    readonly Hands time = new();
    readonly FakeServer server;

    public ReltorClientTests()
    {
        // The clock goes in first, so that any time read while the server and its client are built
        // is already the fixed one.
        Utc.Clock = time;
        server = new FakeServer();
    }

    public void Dispose() => Utc.Clock = TimeProvider.System;

    TestClient Client => server.Client;
    /// <summary>
    /// Looked up anew at each use, so after a reconnect it gives the new socket and not the lost
    /// one.
    /// </summary>
    FakeSocket Socket => server.Connection.Current;

    static string Hex(byte[] bytes) => Convert.ToHexStringLower(bytes);

    [Fact]
    public void TheHandshakeAndTheFirstRequestHaveTheirBytes()
    {
        // The first eight bytes are the frame's head: payload length 0x31 = 49, then frame id 1.
        // The payload is three ints (12 bytes), the last of them a length of 5, then those five
        // bytes and 32 zero bytes: 12 + 5 + 32 = 49.
        Assert.Equal("3100000001000000880800001200000005000000312e322e33" + new string('0', 64), Hex(Socket.Sent[0]));
        Assert.Equal(ReltorClient.State.CONNECTED, Client.GetState());
        server.Join(1);
        Client.PrimaryRoom!.Do_Ping();
        Client.Update();
        // Skips 16 hex digits, the eight bytes of the frame's head, and leaves the 25 bytes of a
        // request without arguments, which begin with its number.
        Assert.Equal("0100000001000000010000000000000005a682f30100000000", Hex(Socket.Sent[^1])[16..]);
    }

    [Fact]
    public void RepliesCompleteTheirRequestsInAnyOrderAndErrorsBringTheirText()
    {
        server.Join(1);
        var seen = new List<int>();
        var first = Client.SyncSend(Client.PrimaryRoom, "A", new Blob(), false, (_, result) => seen.Add(result.UnpackInt()))!;
        // The -1 would show up in the list if the handler ran for a request that the server
        // answered with an error.
        var second = Client.SyncSend(Client.PrimaryRoom, "B", new Blob(), false, (_, _) => seen.Add(-1))!;
        server.Reply(2, "no");
        server.Reply(1);
        Assert.Equal((true, "no"), (second.GetError(), second.GetResult()));
        Assert.True(first is { } done && done.GetComplete() && !done.GetError());
        Assert.Equal([42], seen);
    }

    [Fact]
    public void AfterALossOnlyWhatTheServerHasNotGotIsSentAgain()
    {
        server.Join(1);
        for (var i = 0; i < 3; i++) Client.SyncSend(Client.PrimaryRoom, $"R{i}", new Blob(), false, (_, _) => { });
        Client.Update();
        Client.HaxKillSocket();
        // One update is not enough here: the second socket is expected after two.
        Client.Update();
        Client.Update();
        Assert.Equal(2, server.Connection.Sockets.Count);
        // Made after the loss and before the welcome, so it has to wait as number 4 behind the
        // three requests already sent.
        var late = Client.SyncSend(Client.PrimaryRoom, "late", new Blob(), false, (_, _) => { })!;
        server.Welcome(received: 2);
        Client.Update();
        var again = Socket.Sent[^1];
        // The server reports two requests received, so 3 and 4 go out, both in one message. Each
        // number follows an eight-byte head: the first stands at 8, the second at 8 + 25 + 8 = 41,
        // because a request with an empty blob takes 25 bytes.
        Assert.Equal([3, 4], new[] { BitConverter.ToInt32(again, 8), BitConverter.ToInt32(again, 8 + 25 + 8) });
        Assert.False(late.GetComplete());
    }

    [Fact]
    public void AConnectionThatOpensWhileItIsLookedAtIsNoFailure()
    {
        Client.HaxKillSocket();
        Client.Update();
        Socket.IsOpening = true;
        Client.Update();
        Client.Update();
        Assert.Equal(ReltorClient.State.RECONNECT_HANDSHAKE, Client.GetState());
    }

    [Fact]
    public void WhoIsThrownOutBeforeTheWelcomeNeverSeemsConnected()
    {
        // No server stands behind this connection, so no welcome ever comes, and each round kills
        // whatever socket there is.
        var connection = new FakeConnection();
        var stranger = new TestClient(connection);
        for (var i = 0; i < 30; i++)
        {
            stranger.Update();
            stranger.HaxKillSocket();
            stranger.Update();
            Assert.False(stranger.GetConnected());
        }
        // Thirty rounds open only 5 to 7 sockets: the client stops trying after a few failures.
        // The clock stands still meanwhile, so it is not elapsed time that ends the attempts.
        Assert.InRange(connection.Sockets.Count, 5, 7);
        Assert.False(stranger.GetConnecting());
    }

    [Theory]
    [InlineData("ws://example.org", false)]
    [InlineData("ws://localhost:9000", true)]
    [InlineData("wss://example.org", true)]
    [InlineData("wss://", false)]
    public void AnotherServerIsOnlyFollowedWhereNobodyReadsTheLogin(string url, bool follows)
    {
        server.Send("ProcessSwitch", Blob.Of(url, 5L, 6L));
        Assert.Equal(follows ? 2 : 1, server.Connection.Sockets.Count);
        Assert.Equal(!follows, Client.ForceReset);
    }

    [Fact]
    public void ARoomChangeCompletesItsRequestWhenTheNewRoomHasCome()
    {
        server.Join(1);
        var move = Client.SyncSend(Client.PrimaryRoom, "Move", new Blob(), true, (_, _) => { })!;
        // While a request sent with true for a room change is open, a further request throws
        // instead of being queued.
        Assert.Throws<InvalidOperationException>(() => Client.SyncSend(Client.PrimaryRoom, "Other", new Blob(), false, null));
        server.Reply(1, changesRoom: true);
        server.Send("RoomLeave", Blob.Of(1));
        // Neither the reply nor the leaving of the old room completes the request; the join of the
        // new room does.
        Assert.False(move.GetComplete());
        server.Join(2);
        Assert.True(move.GetComplete());
        Assert.Equal(2, Client.PrimaryRoom!.RoomId);
    }

    [Fact]
    public void WhatIsSaidWhileTheRoomChangesIsHeardAfterwards()
    {
        server.Join(1);
        server.Send("RoomJoin", Blob.Of(2L, ReltorRoomType.Chat, false, 5, false, true, Blob.Of(new List<ChatRoomInfo>())));
        Client.SyncSend(Client.PrimaryRoom, "Go", new Blob(), true, (_, _) => { });
        Client.ReltorChatClient.SendMessage(3, "Wait for me", "", "");
        Client.Update();
        // The frame is binary, but ASCII text survives decoding as UTF-8, so a plain search finds
        // the message if it was sent.
        Assert.DoesNotContain("Wait for me", Encoding.UTF8.GetString(Socket.Sent[^1]), StringComparison.Ordinal);
        server.Reply(1, changesRoom: true);
        server.Send("RoomLeave", Blob.Of(1u));
        server.Join(4);
        Assert.Contains("Wait for me", Encoding.UTF8.GetString(Socket.Sent[^1]), StringComparison.Ordinal);
    }

    [Fact]
    public void AReplyHandlerThatFailsFailsItsRequestOnly()
    {
        server.Join(1);
        var bad = Client.SyncSend(
            Client.PrimaryRoom, "Bad", new Blob(), true, (_, _) => throw new InvalidOperationException("unreadable"))!;
        // The handler's exception comes out through Reply, yet the request is first closed as an
        // error with the exception's text.
        Assert.Throws<InvalidOperationException>(() => server.Reply(1));
        Assert.Equal((true, "unreadable"), (bad.GetError(), bad.GetResult()));
        // The failed request was sent as a room change, which blocks others while it is open. That
        // this one is accepted shows that the block was lifted.
        Assert.NotNull(Client.SyncSend(Client.PrimaryRoom, "Good", new Blob(), false, (_, _) => { }));
    }

    [Fact]
    public void ASilentServerIsPingedAndThenLeft()
    {
        server.Join(1);
        time.Pass(11);
        Client.Update();
        // After 11 silent seconds the ping waits in the list as an ordinary open request. It gets
        // no answer, and 61 seconds later the client opens another socket.
        Assert.Equal(1, Client.GetSyncListCount());
        time.Pass(61);
        Client.Update();
        Client.Update();
        Assert.Equal(2, server.Connection.Sockets.Count);
    }

    [Fact]
    public void AServerThatDropsEveryConnectionIsGivenUp()
    {
        server.Join(1);
        // The bound of 30 ends the loop if the client never gives up. Each new handshake is
        // welcomed, so the test also shows that a welcome does not start the count of losses
        // afresh.
        for (var i = 0; i < 30 && !Client.ForceReset; i++)
        {
            Client.HaxKillSocket();
            Client.Update();
            Client.Update();
            if (Client.GetState() == ReltorClient.State.RECONNECT_HANDSHAKE) server.Welcome();
        }
        Assert.Equal("[ROOM_CONNECTION_ERROR_DESCRIPTION]", Client.ForceResetReason);
        Assert.InRange(server.Connection.Sockets.Count, 5, 7);
    }

    [Fact]
    public void RefusalsAndOrdersOfTheServerEndTheConnectionWithTheirReason()
    {
        server.Send("ForceReset", Blob.Of("[MAINTENANCE]", "https://status.example"));
        Assert.Equal(("[MAINTENANCE]", "https://status.example"), (Client.ForceResetReason, Client.ForceResetUrl));
        Assert.Equal(ReltorClient.State.ERROR, Client.GetState());

        // Needs a server of its own, because the first client has already ended in ERROR.
        var other = new FakeServer();
        other.Client.HaxKillSocket();
        other.Client.Update();
        other.Client.Update();
        other.Welcome(accepted: false);
        Assert.Equal("[CONNECT_BAD_HANDSHAKE]", other.Client.ForceResetReason);
    }

    /// <summary>
    /// Stands still until Pass is called, so timeouts depend on the test and not on how fast it
    /// runs.
    /// </summary>
    sealed class Hands : TimeProvider
    {
        DateTimeOffset now = new(2027, 1, 1, 0, 0, 0, TimeSpan.Zero);
        public void Pass(int seconds) => now = now.AddSeconds(seconds);
        public override DateTimeOffset GetUtcNow() => now;
    }
}
