/*
 * Plays the server for a real Client over a FakeConnection, so that tests can join rooms, push
 * messages and answer requests without a network. The constructor goes through the handshake and,
 * if wanted, gives the client a sample member. Everything sent passes through Send, which hands
 * the bytes to the current connection and runs Client.Update, so the effects are visible when the
 * call returns. Requests go the other way: they are read from the connection's last sent blob
 * after an update. Messages are numbered in sequence by a counter that has to stay in step with
 * the client.
 */
using Ostrevan.Game.Tests.Net;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Net;

/// <summary>Speaks the server's part to a client, one message at a time.</summary>
sealed class FakeServer
{
    const long PrimaryRoom = 1;

    readonly FakeConnection connection = new();
    /// <summary>
    /// The number of the last message made; Message raises it before use, so the first one carries
    /// 1.
    /// </summary>
    int lastMessage;

    public FakeServer(ServerContentFixture fixture, bool loggedIn = true)
    {
        Engine = new Engine();
        Client = new Client("ws://127.0.0.1:1", "1.2.3", "PC", null, null, connection);
        // The client has to open its connection before there is one to answer on; the second
        // update then reads the greeting.
        Client.Update();
        connection.Current.Answer(Blob.Of(true, 7, 8L, 0));
        Client.Update();
        if (loggedIn) Client.Member = SampleAccounts.CreateMember(fixture.Content);
    }

    public Engine Engine { get; }
    public Client Client { get; }

    public void Send(string name, Blob payload, long room = 0) => Send(Message(name, payload, room));

    /// <summary>Sends what need not be a message.</summary>
    public void Send(Blob bytes)
    {
        connection.Current.Answer(bytes);
        Client.Update();
    }

    /// <summary>Welcomes the client back when it has hung up.</summary>
    public void TakeBack()
    {
        // Does nothing while the client is still connected.
        if (connection.Current.GetConnected()) return;
        Client.Update();
        Client.Update();
        // Numbering goes on from what the client has accepted: if that was 4, the next message is
        // 5, even if later ones were made and never arrived.
        lastMessage = Client.LastAcceptSyncId;
        connection.Current.Answer(Blob.Of(true, 7, 8L, 0));
        Client.Update();
    }

    /// <summary>
    /// Each call uses up a number, so a message that is made but not sent leaves a gap.
    /// </summary>
    public Blob Message(string name, Blob payload, long room = 0) =>
        Blob.Of(++lastMessage, 0, room, Crypto.DumbHash(name), payload);

    public T Join<T>(RoomType type, Blob? join = null, Blob? refresh = null) where T : ReltorClientRoom
    {
        // After the fixed values come the join and refresh data, each led by a bool that tells
        // whether it is there. This order is what the client reads.
        var payload = Blob.Of(PrimaryRoom, (int)type, true, 5);
        foreach (var data in new[] { join, refresh })
        {
            payload.Pack(data != null);
            if (data != null) payload.Pack(data);
        }
        Send("RoomJoin", payload);
        // The cast fails if the client has made another kind of room than the test expects.
        return (T)Client.PrimaryRoom!;
    }

    public void Push(string name, Blob payload) => Send(name, payload, PrimaryRoom);

    public void Notify(NotificationType type, long relatedId)
    {
        Send("Notification", Blob.Of((int)type, relatedId, "", ""));
        // Takes the notification off the client's queue, so that only its lasting effects remain
        // to be checked.
        Client.PopNotification();
    }

    public int RequestCount
    {
        get
        {
            // Reading the count runs an update first, so that requests still waiting are sent and
            // counted.
            Client.Update();
            return connection.Current.Sent.Count;
        }
    }

    /// <summary>What the last request carried.</summary>
    public Blob Requested() => Requested(out _);

    /// <param name="nameHash">Of the request's name.</param>
    public Blob Requested(out int nameHash)
    {
        Client.Update();
        var envelope = connection.Current.LastSent;
        // Reading starts at the hash of the request's name; a bool follows, which is skipped, and
        // then the payload.
        envelope.SetOffset(16);
        nameHash = envelope.UnpackInt();
        envelope.UnpackBool();
        return envelope.UnpackBlob();
    }

    /// <summary>Answers the latest request.</summary>
    public void Reply(params object[] result) => Answer("", Blob.Of(result));

    public void Refuse(string error) => Answer(error, new Blob());

    void Answer(string error, Blob result)
    {
        Client.Update();
        // The response names its request by the first number in the last sent blob, so only the
        // latest request can be answered.
        Send("SyncResponse", Blob.Of(connection.Current.LastSent.UnpackInt(), error, false, 3, result));
    }
}
