using Ostrevan.Server.Net;
using Ostrevan.Server.Storage;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>A client and a server over a real connection, both stepped by the test.</summary>
sealed class PlayedConnection : IAsyncDisposable
{
    readonly Engine engine = new();

    PlayedConnection(GameServer server)
    {
        Server = server;
        Server.Accounts.GivesHero = true;
        Client = Connect();
    }

    public GameServer Server { get; private set; }
    public Client Client { get; private set; }

    public static async Task<PlayedConnection> StartAsync(ServerContentFixture fixture, string folder) =>
        new(await GameServer.StartAsync(fixture.Content, GameDatabase.TryOpen(folder)!));

    /// <summary>The server has died with all that it had not stored, and the player starts the game once more.</summary>
    public async Task RestartServerAsync()
    {
        Client.Dispose();
        var content = Server.Content;
        var folder = Server.Database.Folder;
        await Server.DisposeAsync();
        Server = await GameServer.StartAsync(content, GameDatabase.TryOpen(folder)!);
        Client = Connect();
    }

    /// <summary>The player starts the game once more.</summary>
    public void Restart()
    {
        Client.Dispose();
        Client = Connect();
    }

    /// <summary>The player starts the game in another window. The first one stays open.</summary>
    public Client Leave()
    {
        var first = Client;
        Client = Connect();
        return first;
    }

    public T Enter<T>() where T : ClientRoom
    {
        Step(() => Client.PrimaryRoom is T);
        return (T)Client.PrimaryRoom!;
    }

    /// <summary>Comes after a request that has failed, for all that the server knows: so nobody gets away with an account that they
    /// keep from one request to the next.</summary>
    public T Await<T>(T request) where T : SyncInfo
    {
        ReadAccountsAnew();
        Step(request.GetComplete);
        return request;
    }

    public void Step(Func<bool> isDone)
    {
        for (var patience = new Patience(); !isDone(); Thread.Yield())
        {
            if (patience.IsOver()) throw new TimeoutException($"Client: {Client.GetState()}, room {Client.PrimaryRoom?.RoomType}");
            Server.Update();
            Client.Update();
            engine.Frame(1 / 60f);
        }
    }

    void ReadAccountsAnew()
    {
        foreach (var session in Server.Sessions)
            if (session.Member != null)
            {
                var packed = Blob.Of(session.Member);
                packed.SetOffset(0);
                session.Member = packed.UnpackObject<Member>();
                session.Member.PostUnpack(null);
            }
    }

    public async ValueTask DisposeAsync()
    {
        Client.Dispose();
        await Server.DisposeAsync();
    }

    Client Connect() => new(Server.Url, DeviceReport.Version, "PC", new LuaManager(), Server.Content);
}
