using System.Net.WebSockets;
using Ostrevan.Server.Net;

namespace Ostrevan.Client.Tests.Server;

/// <summary>A player whose program has gone mad: logged in like any other, it sends whatever bytes a test likes. When the
/// server hangs up, it comes back into its session.</summary>
sealed class Intruder : IDisposable
{
    const int Everything = int.MaxValue;

    static readonly int syncResponse = Crypto.DumbHash("SyncResponse");

    readonly GameServer server;
    readonly byte[] part = new byte[64 * 1024];
    ClientWebSocket socket = new();
    Inbox inbox = new();
    int sessionId, nextRequest;
    long sessionToken;
    uint lastFrame;

    /// <param name="prepare">What the account has besides what every new one has.</param>
    /// <param name="told">What the device says of itself and its user.</param>
    public Intruder(GameServer server, Func<Member, ResourceChange[]>? prepare = null, string told = "")
    {
        this.server = server;
        Connect();
        var (member, token) = server.Accounts.Create();
        if (prepare != null) member.ApplyChangeSet(ChangeSet.Of(0, prepare(member)));
        server.Accounts.Save(member);
        var device = new LoginDevice(PlatformType.PC, told, 0, told, told, "");
        var details = new LoginDeviceDetails(0, 0, "", "", "", "", "", "", "");
        Ask(Requests.LogIn.Name, Blob.Of((member.MemberId, token, "", "", 0L, device, details)));
        Ask(Requests.BeginToPlay.Name, Blob.Of((device, LocalizationCodesUtility.LanguageType.English, details)));
        Assert.Equal(RoomType.Anchor, Session.Room!.RoomType);
    }

    public Member Member => Session.Member!;
    public RoomType Room => Session.Room!.RoomType;
    Session Session => server.Sessions.Single(session => session.Id == sessionId);

    /// <summary>Sends frames that can be read, then one that need not be.</summary>
    public void Send(IEnumerable<Blob> requests, Blob noise)
    {
        if (!Ask("Reltor_Ping", new Blob(), [.. requests.SelectMany(Frame), .. Frame(noise)])) Connect();
    }

    /// <summary>Sends bytes that are no frames, and goes.</summary>
    public void Shout(Blob bytes)
    {
        Send(bytes.GetBuffer()[..bytes.GetSize()]);
        Connect();
    }

    public Blob Request(string name, Blob payload) =>
        Blob.Of(nextRequest++, Everything, Session.Room!.RoomId, Crypto.DumbHash(name), true, payload);

    public void Dispose() => socket.Dispose();

    /// <param name="before">What goes out with the request.</param>
    /// <returns>False when the server has hung up.</returns>
    public bool Ask(string name, Blob payload, params byte[] before)
    {
        var id = nextRequest;
        Send([.. before, .. Frame(Request(name, payload))]);
        while (Read() is { } message)
        {
            message.SetOffset(16);
            if (message.UnpackInt() == syncResponse && message.UnpackBlob().UnpackInt() == id) return true;
        }
        return false;
    }

    void Connect()
    {
        socket.Dispose();
        socket = new ClientWebSocket();
        inbox = new Inbox();
        lastFrame = 0;
        Await(socket.ConnectAsync(new Uri(server.Url), CancellationToken.None));
        Send(Frame(Blob.Of(
            Reltor.Handshake.Id, Reltor.Handshake.ProtocolVersion, DeviceReport.Version, 0L, 0L, sessionId, sessionToken, Everything)));
        var welcome = Read()!;
        Assert.True(welcome.UnpackBool());
        (sessionId, sessionToken, nextRequest) = (welcome.UnpackInt(), welcome.UnpackLong(), welcome.UnpackInt() + 1);
    }

    byte[] Frame(Blob payload)
    {
        var frame = Blob.Of(payload.GetSize(), ++lastFrame);
        frame.Pack(payload.GetBuffer(), 0, payload.GetSize());
        return frame.GetBuffer()[..frame.GetSize()];
    }

    void Send(byte[] bytes) => Await(socket.SendAsync(bytes, WebSocketMessageType.Binary, true, CancellationToken.None));

    /// <summary>None when the server has hung up.</summary>
    Blob? Read()
    {
        while (true)
        {
            if (inbox.Recieve() is { } frame) return frame;
            var reading = socket.ReceiveAsync(part, CancellationToken.None);
            try
            {
                Await(reading);
            }
            catch (WebSocketException)
            {
                return null;
            }
            if (reading.Result.MessageType == WebSocketMessageType.Close) return null;
            inbox.BufferAppend(part.AsSpan(0, reading.Result.Count));
        }
    }

    /// <summary>The server works on meanwhile.</summary>
    void Await(Task task)
    {
        for (var patience = new Patience(); !task.IsCompleted; Thread.Yield())
        {
            if (patience.IsOver()) throw new TimeoutException("The server neither answers nor hangs up.");
            server.Update();
        }
        task.GetAwaiter().GetResult();
    }

    sealed class Inbox : Socket
    {
        public override string RemoteAddress => "";
        public override bool GetConnecting() => false;
        public override bool GetConnected() => true;
        public override void Close() { }
        public override void Flush() { }
    }
}
