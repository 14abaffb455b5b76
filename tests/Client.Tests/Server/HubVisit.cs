using Ostrevan.Server.Net;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Tests in the home hub, over a real connection.</summary>
public abstract class HubVisit(ServerContentFixture fixture) : IAsyncLifetime
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("accounts");

    private protected PlayedConnection Connection { get; private set; } = null!;
    private protected Member Member => Connection.Client.Member!;
    private protected HeroResource Hero => Member.GetActiveHero()!;

    public async ValueTask InitializeAsync() => Connection = await PlayedConnection.StartAsync(fixture, folder.FullName);

    public virtual async ValueTask DisposeAsync()
    {
        await Connection.DisposeAsync();
        folder.Delete(recursive: true);
    }

    /// <summary>Comes into the hub with a new account.</summary>
    private protected ClientRoom_Anchor Enter(Func<Member, ResourceChange[]>? prepare = null)
    {
        var (member, token) = Connection.Server.Accounts.Create();
        if (prepare != null) member.ApplyChangeSet(ChangeSet.Of(0, prepare(member)));
        Connection.Server.Accounts.Save(member);
        var login = Connection.Enter<ClientRoom_Login>();
        Connection.Await(login.Do_TokenLogin(member.MemberId, token, 0));
        Connection.Await(login.Do_LoginReady());
        return Connection.Enter<ClientRoom_Anchor>();
    }

    /// <summary>Time passes on both sides.</summary>
    private protected void Wait(int hours)
    {
        var account = Connection.Server.Sessions.Single().Member!;
        foreach (var side in new[] { Member, account })
            side.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("DateOffset", side.DateOffset + hours * 3600)));
        Connection.Server.Accounts.Save(account);
    }

    /// <summary>Somebody starts the game.</summary>
    private protected ClientRoom_Login Return()
    {
        Connection.Restart();
        return Connection.Enter<ClientRoom_Login>();
    }

    private protected (long Id, string Token) Remember() => (Member.MemberId, Connection.Server.Accounts.AddToken(Member.MemberId));

    /// <summary>A player who was remembered comes back.</summary>
    private protected ClientRoom_Anchor ReturnTo((long Id, string Token) account, List<TrackingEvents>? milestones = null)
    {
        var login = Return();
        if (milestones != null) Connection.Client.MilestoneReached += milestones.Add;
        Connection.Await(login.Do_TokenLogin(account.Id, account.Token, 0));
        Connection.Await(login.Do_LoginReady());
        return Connection.Enter<ClientRoom_Anchor>();
    }

    /// <summary>Both sides hold the same account after all that was done.</summary>
    private protected void AssertSameOnServer()
    {
        // Behind its answer comes all that was told before.
        Connection.Await(((ClientRoom)Connection.Client.PrimaryRoom!).Do_GetServerTime());
        Assert.Equal(AccountText.Describe(Connection.Server.Accounts.Load(Member.MemberId).RootResource).Order(),
            AccountText.Describe(Member.RootResource).Order());
    }

    /// <summary>All that is kept, as it is kept.</summary>
    private protected string[] ReadAccounts() =>
        [.. Connection.Server.Database.Query($"select id, packed from record where kind = 'account' order by id, version", row =>
            row[0] + Convert.ToHexString((byte[])row[1]))];
}
