/*
 * Throws ten thousand mostly damaged server messages at a client and checks that its account and
 * its memory hold. Each round picks a message, usually damages it and sends it; a client that has
 * lost its connection or its primary room is replaced by Restart, which carries the same Member
 * on. The second test sends one unreadable room and expects the client to ask for a reset.
 */
using Ostrevan.Client.Tests.Server;

namespace Ostrevan.Client.Tests.Net;

public sealed class NoiseTests(ServerContentFixture fixture)
{
    const int Messages = 10_000;
    const long Hub = 1;

    static readonly Blob hubJoin = Blob.Of(Hub, (int)RoomType.Anchor, true, 5, false, true, Blob.Of(new AnchorRoomInfo()));

    /// <summary>
    /// Room is the id the message is addressed to: TasksDone goes to the hub, the others carry 0.
    /// </summary>
    static readonly (string Name, Blob Payload, long Room)[] messages =
    [
        ("RoomJoin", hubJoin, 0),
        ("RoomJoin", Blob.Of(2L, (int)RoomType.Friend, false, 5, false, true, Blob.Of(new FriendRoomInfo())), 0),
        ("RoomLeave", Blob.Of((uint)Hub), 0),
        ("SyncResponse", Blob.Of(1, "", false, 3, Blob.Of(1_800_000_000L)), 0),
        ("Notification", Blob.Of((int)NotificationType.FriendInvite, 5L, "", ""), 0),
        ("ForceReset", Blob.Of("[ERROR]", ""), 0),
        ("ProcessSwitch", Blob.Of("ws://127.0.0.1:1", 5L, 6L), 0),
        (Requests.TasksDone.Name, Blob.Of(false, Array.Empty<string>()), Hub),
    ];

    readonly FakeServer server = new(fixture);

    [Fact]
    public void TenThousandBadMessagesNeitherStopTheClientNorChangeTheAccount()
    {
        var noise = new Noise(7);
        var player = server;
        var member = server.Client.Member!;
        // The account's bytes before the noise, to be compared with the same Member at the end.
        var account = Blob.Of(member);
        var memory = GC.GetTotalMemory(forceFullCollection: true);
        for (var sent = 0; sent < Messages; sent++)
        {
            player.TakeBack();
            // Without a new client, the messages after a disconnect or a lost room would no longer
            // reach the code under test.
            if (!player.Client.GetConnected() || player.Client.PrimaryRoom == null) player = Restart(member);
            var (name, payload, room) = noise.Pick(messages);
            // About one payload in four stays whole. One finished message in ten is then damaged
            // as well, name and room included, so roughly 22 in 100 arrive intact.
            var message = player.Message(name, noise.Next(4) == 0 ? payload : noise.Damage(payload), room);
            try
            {
                player.Send(noise.Next(10) == 0 ? noise.Damage(message) : message);
            }
            catch (Exception exception) when (exception is BlobException or InvalidOperationException or NullReferenceException)
            {
                // The client's main loop logs them and goes on.
            }
        }
        Assert.True(Blob.Of(member).DataEquals(account));
        // Only growth counts, up to 20 million bytes; memory may shrink by any amount.
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - memory, long.MinValue, 20_000_000);
    }

    [Fact]
    public void ARoomThatCannotBeReadLeadsBackToTheStart()
    {
        server.Join<ClientRoom_Anchor>(RoomType.Anchor, refresh: Blob.Of(new AnchorRoomInfo()));
        server.Send("RoomLeave", Blob.Of((uint)Hub));
        // The refresh holds a single int where an AnchorRoomInfo is expected, so reading it fails
        // while the room is being joined.
        Assert.Throws<BlobException>(() => server.Join<ClientRoom_Anchor>(RoomType.Anchor, refresh: Blob.Of(1)));
        Assert.True(server.Client.ForceReset);
    }

    FakeServer Restart(Member member)
    {
        var next = new FakeServer(fixture, loggedIn: false);
        next.Client.Member = member;
        // The server time is asked for and not answered, which leaves a request open while the
        // noise goes on.
        next.Join<ClientRoom_Anchor>(RoomType.Anchor, refresh: Blob.Of(new AnchorRoomInfo())).Do_GetServerTime();
        return next;
    }
}
