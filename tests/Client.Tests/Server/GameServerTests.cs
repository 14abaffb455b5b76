using Microsoft.Data.Sqlite;
using Ostrevan.Server.Battles;
using Ostrevan.Server.Net;
using Ostrevan.Server.Rooms;

namespace Ostrevan.Client.Tests.Server;

public sealed class GameServerTests(ServerContentFixture fixture) : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("accounts");

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public async Task AGuestComesToTheHubAndBackIntoTheSameAccount()
    {
        await using var connection = await PlayedConnection.StartAsync(fixture, folder.FullName);
        var login = connection.Enter<ClientRoom_Login>();
        var guest = connection.Await(login.Do_GuestLogin()).GetResult<LoginResult>()!;
        connection.Await(login.Do_LoginReady());
        connection.Enter<ClientRoom_Anchor>();
        Assert.Equal("Aldra", connection.Client.Member!.GetActiveHero()!.Name);
        Assert.Equal(guest.MemberId, connection.Client.Member.MemberId);

        connection.Server.ChangeOther(guest.MemberId, new ChangeIntAdd("Coin", 7));

        connection.Restart();
        login = connection.Enter<ClientRoom_Login>();
        connection.Await(login.Do_TokenLogin(guest.MemberId, guest.Token!, 0));
        connection.Await(login.Do_LoginReady());
        connection.Enter<ClientRoom_Anchor>();
        Assert.Equal(guest.MemberId, connection.Client.Member!.MemberId);
        Assert.Equal(507, connection.Client.Member.RootResource.GetInt("Coin"));
    }

    /// <summary>A window that opens just then would wait for a server that has gone.</summary>
    [Fact]
    public async Task NobodyIsSentToAServerThatCloses()
    {
        const string Identity = "this build";
        var connection = await PlayedConnection.StartAsync(fixture, folder.FullName);
        var server = connection.Server;
        server.Open(Identity);
        using var window = new HttpClient();
        Assert.Equal(Identity, await AskAsync());
        Task closing;
        await using (var disk = new SqliteConnection($"Data Source={Path.Combine(folder.FullName, "game.db")};Pooling=False"))
        {
            await disk.OpenAsync(TestContext.Current.CancellationToken);
            // It takes as long as somebody else writes there.
            await using var writing = disk.BeginTransaction();
            closing = Task.Run(() => connection.DisposeAsync().AsTask());
            for (var patience = new Patience(); await AskAsync() != ""; await Task.Delay(10, TestContext.Current.CancellationToken))
                Assert.False(patience.IsOver());
            Assert.False(closing.IsCompleted);
        }
        await closing;

        Task<string> AskAsync() => window.GetStringAsync(
            server.Url.Replace("ws:", "http:", StringComparison.Ordinal), TestContext.Current.CancellationToken);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task AWrongTokenOpensNoAccount(bool accountExists)
    {
        await using var connection = await PlayedConnection.StartAsync(fixture, folder.FullName);
        var login = connection.Enter<ClientRoom_Login>();
        var id = accountExists ? connection.Server.Accounts.Create().Member.MemberId : 5;

        var result = connection.Await(login.Do_TokenLogin(id, "00", 0)).GetResult<LoginResult>()!;
        Assert.Equal(-1, result.MemberId);

        var ready = connection.Await(login.Do_LoginReady());
        Assert.True(ready.GetError());
        Assert.IsType<ClientRoom_Login>(connection.Client.PrimaryRoom);
    }

    [Fact]
    public async Task RequestsSurviveALossAndAreMadeOnce()
    {
        await using var connection = await PlayedConnection.StartAsync(fixture, folder.FullName);
        var login = connection.Enter<ClientRoom_Login>();
        connection.Client.HaxKillSocket();
        var request = login.Do_GuestLogin();

        connection.Await(request);

        Assert.False(request.GetError());
        Assert.Single(connection.Server.Database.Query($"select id from account", row => row.GetInt64(0)));
        Assert.Single(connection.Server.Sessions);
    }

    [Fact]
    public async Task ARequestThatCannotBeReadIsRefused()
    {
        await using var connection = await PlayedConnection.StartAsync(fixture, folder.FullName);
        var login = connection.Enter<ClientRoom_Login>();
        var request = connection.Await(connection.Client.SyncSend(login, "Login_Login", Blob.Of(1), true, (_, _) => { })!);
        Assert.True(request.GetError());
        Assert.False(connection.Await(login.Do_GuestLogin()).GetError());
    }

    /// <summary>Also when nobody has raised the number.</summary>
    [Theory]
    [InlineData("0.9.0", false)]
    [InlineData(null, true)]
    public async Task AWindowOfAnotherVersionIsToldSo(string? version, bool isOtherBuild)
    {
        await using var connection = await PlayedConnection.StartAsync(fixture, folder.FullName);
        var program = ClientSocket.Program;
        if (isOtherBuild) ClientSocket.Program = $"{Guid.NewGuid()}";
        using var other = new Client(connection.Server.Url, version ?? DeviceReport.Version, "PC", new LuaManager(), fixture.Content);
        ClientSocket.Program = program;
        connection.Step(() =>
        {
            other.Update();
            return other.ForceReset;
        });
        Assert.Equal("[OTHER_VERSION_SERVER]", other.ForceResetReason);
    }

    [Fact]
    public async Task NoiseEndsItsOwnConnectionOnly()
    {
        await using var connection = await PlayedConnection.StartAsync(fixture, folder.FullName);
        var login = connection.Enter<ClientRoom_Login>();
        var random = new Random(5);
        for (var i = 0; i < 200; i++)
        {
            using var noise = new ClientSocket();
            noise.Connect(connection.Server.Url);
            connection.Step(() => noise.GetConnected() || noise.GetClosed());
            var bytes = new byte[random.Next(1, 300)];
            random.NextBytes(bytes);
            noise.Queue(i % 2 == 0 ? new Blob(bytes, 0, bytes.Length)
                : Blob.Of(Reltor.Handshake.Id, Reltor.Handshake.ProtocolVersion, "1", 0L, 0L, 0, 0L, 0, bytes.Length));
            noise.Queue(new Blob(bytes, 0, bytes.Length));
            noise.Flush();
            connection.Server.Update();
        }
        Assert.False(connection.Await(login.Do_GuestLogin()).GetError());
        Assert.Single(connection.Server.Database.Query($"select id from account", row => row.GetInt64(0)));
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public async Task OnlyPlayersAreExpectedBack(bool logsIn, int remembered)
    {
        await using var connection = await PlayedConnection.StartAsync(fixture, folder.FullName);
        var login = connection.Enter<ClientRoom_Login>();
        if (logsIn) connection.Await(login.Do_GuestLogin());
        connection.Client.Dispose();
        connection.Step(() => !connection.Server.Sessions.Single().IsConnected);
        using var clock = new LaterClock(TimeSpan.FromMinutes(5));
        connection.Server.Update();
        Assert.Equal(remembered, connection.Server.Sessions.Count);
    }

    /// <summary>It was on its way when the second one took the account, and with it the battle.</summary>
    [Fact]
    public async Task AMoveOfTheFirstDeviceChangesNothingOnTheSecond()
    {
        await using var connection = await PlayedConnection.StartAsync(fixture, folder.FullName);
        var server = connection.Server;
        using var first = new Intruder(server);
        var member = first.Member;
        var battle = DataManager<BattleData>.Get(400002)!;
        var session = server.Sessions.Single(session => session.Member == member);
        session.Enter(BattleStarts.Begin(session, battle, GearScoreDataManager.GetDataByLevel(1), new BattlePlan()));
        var host = server.Battles.Find(member.MemberId)!.Host;
        host.Advance(server.Battles.Find(member.MemberId)!.Game);
        var state = BattleState.Of(host.Instance);
        var move = new AutoPlayer(server.Battles.Find(member.MemberId)!.Game, 1).NextMove()!;

        server.EndOthersOf(new Session(server, id: 0) { Member = member });
        first.Ask(Requests.Act.Name, Blob.Of(move));
        Assert.Equal(state, BattleState.Of(host.Instance));
    }

    /// <summary>What waits for somebody who never reads it must not gather without end, be it many messages or large ones.</summary>
    [Theory]
    [InlineData(20_000, 1)]
    [InlineData(100, 1_000_000)]
    public async Task NobodyIsWaitedForWhoReadsNothing(int messages, int letters)
    {
        await using var connection = await PlayedConnection.StartAsync(fixture, folder.FullName);
        connection.Await(connection.Enter<ClientRoom_Login>().Do_GuestLogin());
        var session = connection.Server.Sessions.Single();
        var text = Blob.Of(new string('w', letters));
        for (var i = 0; i < messages; i++) session.Push(session.Room!, "Nothing", text);
        connection.Server.Update();
        Assert.Empty(connection.Server.Sessions);
        connection.Step(() => connection.Client.ForceReset || connection.Server.Sessions.Count > 0);
    }

    [Theory]
    [InlineData(2_000, false)]
    [InlineData(3_000_000, true)]
    public async Task AListHasAnEnd(int length, bool isRefused)
    {
        await using var connection = await PlayedConnection.StartAsync(fixture, folder.FullName);
        var login = connection.Enter<ClientRoom_Login>();
        connection.Await(login.Do_GuestLogin());
        connection.Await(login.Do_LoginReady());
        var room = connection.Enter<ClientRoom_Anchor>();
        var request = connection.Client.SyncSend(
            room, Requests.BlockPlatformUsers.Name, Blob.Of((PlatformType.PC, new long[length])), true, (_, _) => { })!;
        Assert.Equal(isRefused, connection.Await(request).GetError());
    }
}
