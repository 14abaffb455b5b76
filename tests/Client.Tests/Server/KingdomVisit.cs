using Ostrevan.Server.Net;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Tests with several players at once, each with a client of their own, stepped in turn.</summary>
public abstract class KingdomVisit(ServerContentFixture fixture) : HubVisit(fixture)
{
    readonly List<Client> clients = [];

    private protected GameServer Server => Connection.Server;

    public override ValueTask DisposeAsync()
    {
        foreach (var client in clients) client.Dispose();
        return base.DisposeAsync();
    }

    /// <summary>Comes into the kingdoms' room with a new account that can pay for everything.</summary>
    private protected Client Join(params ResourceChange[] more) => Join(_ => more);

    /// <inheritdoc cref="Join(ResourceChange[])"/>
    private protected Client Join(Func<Member, ResourceChange[]> findMore)
    {
        var (member, _) = Server.Accounts.Create();
        member.ApplyChangeSet(ChangeSet.Of(0, [new ChangeStringSet("MemberName", $"Player{clients.Count}"),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SocialTabUnlocked), new ChangeIntAdd("Coin", 9_000),
            .. findMore(member)]), capResource: false);
        Server.Accounts.Save(member);
        return LogIn(member.MemberId);
    }

    /// <summary>A player goes home, and starts the game once more.</summary>
    private protected Client Return(Client client)
    {
        Leave(client);
        return LogIn(client.Member!.MemberId);
    }

    private protected void Leave(Client client)
    {
        clients.Remove(client);
        client.Dispose();
    }

    private protected Client LogIn(long memberId)
    {
        var client = new Client(Server.Url, DeviceReport.Version, "PC", new LuaManager(), Server.Content);
        clients.Add(client);
        Play(() => client.PrimaryRoom is ClientRoom_Login);
        Await(((ClientRoom_Login)client.PrimaryRoom!).Do_TokenLogin(memberId, Server.Accounts.AddToken(memberId), 0));
        Await(((ClientRoom_Login)client.PrimaryRoom!).Do_LoginReady());
        Play(() => client.PrimaryRoom is ClientRoom_Anchor or ClientRoom_Instance);
        if (client.PrimaryRoom is ClientRoom_Anchor hub) Await(hub.Do_ChangeRoom(RoomType.Social));
        return client;
    }

    private protected static ClientRoom_Social RoomOf(Client client) => (ClientRoom_Social)client.PrimaryRoom!;

    private protected T Await<T>(T request) where T : SyncInfo
    {
        Play(request.GetComplete);
        return request;
    }

    private protected void Do(SyncInfo request) =>
        Assert.False(Await(request).GetError(), $"{request.GetSyncName()}: {request.GetResult()}");

    private protected void Play(Func<bool> isDone) => Connection.Step(() =>
    {
        foreach (var client in clients) client.Update();
        return isDone();
    });

    /// <summary>Behind an answer comes all that was told before.</summary>
    private protected void HearAll()
    {
        foreach (var client in clients) Await(((ClientRoom)client.PrimaryRoom!).Do_GetServerTime());
    }

    /// <summary>All sides hold the same accounts and the same kingdom.</summary>
    private protected void AssertAllAgree(string after = "")
    {
        HearAll();
        foreach (var client in clients)
        {
            var stored = Server.Accounts.Load(client.Member!.MemberId);
            AssertSame(stored.RootResource, client.Member.RootResource, after);
            if (client.PrimaryRoom is not ClientRoom_Social { NetRoomInfo: { Kingdom: not null } room }
                || !client.Member.IsInKingdom) continue;
            var kingdom = Server.Kingdoms.Find(client.Member.KingdomId)!;
            AssertSame(kingdom.Kingdom.KingdomResource, room.Kingdom.KingdomResource, after);
            Assert.Equal(kingdom.Seats.Select(seat => seat.MemberId).Order(), room.MemberInfos.Select(member => member.MemberId).Order());
            foreach (var member in room.MemberInfos)
                if (Server.Accounts.Find(member.MemberId) is { } account) Assert.Equal(account.KingdomRank, member.KingdomRank);
        }
    }

    static void AssertSame(WrappedResource expected, WrappedResource actual, string after)
    {
        if (AccountText.Sum(expected) == AccountText.Sum(actual)) return;
        var lines = AccountText.Describe(expected).ToArray();
        var others = AccountText.Describe(actual).ToArray();
        Assert.Fail($"{after}\nServer: {string.Join("\n  ", lines.Except(others))}\nClient: {string.Join("\n  ", others.Except(lines))}");
    }
}
