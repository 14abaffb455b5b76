/*
 * Drives the login room by hand: a test calls one of its requests, reads what FakeServer received
 * or replies to it, and checks the room and the client. FirstLogin is static and outlives a test,
 * so it is set before the room is made and again in Dispose. MakeReady plays the last step of a
 * login, after which the client holds an account.
 */
using Ostrevan.Server.Samples;

namespace Ostrevan.Client.Tests.Net;

public sealed class LoginRoomTests : IDisposable
{
    readonly ServerContentFixture fixture;
    readonly FakeServer server;
    readonly ClientRoom_Login room;

    public LoginRoomTests(ServerContentFixture fixture)
    {
        this.fixture = fixture;
        ClientRoom_Login.FirstLogin = true;
        server = new FakeServer(fixture, loggedIn: false);
        room = server.Join<ClientRoom_Login>(
            RoomType.Login, refresh: Blob.Of(new LoginRoomInfo { AssetManifestFileName = "manifest" }));
    }

    public void Dispose() => ClientRoom_Login.FirstLogin = true;

    [Fact]
    public void ALoginLeavesItsCredentials()
    {
        Assert.Equal("manifest", room.NetRoomInfo!.AssetManifestFileName);
        var login = room.Do_GuestLogin();
        server.Reply(new LoginResult { MemberId = 7, Token = "secret" });
        Assert.Equal((7L, "secret"), (room.LastLoginResult!.MemberId, login.GetResult<LoginResult>()!.Token));

        // The second answer reaches its own request only: LastLoginResult stays at 7 although this
        // reply says 8.
        var template = room.Do_ApplyInitialAccountTemplate("{}");
        server.Reply(new LoginResult { MemberId = 8 });
        Assert.Equal((7, 8), (room.LastLoginResult.MemberId, template.GetResult<LoginResult>()!.MemberId));
    }

    [Fact]
    public void OnlyLoginsBeforeTheFirstGameTellHowLongTheStartTook()
    {
        // The engine runs for 2.5 seconds before the login, and that is the time the request has
        // to report.
        server.Engine.Frame(2.5f);
        room.Do_CheckConsoleIDLogin("id", "token");
        var request = server.Requested();
        // Tuple parts are evaluated from left to right, so this takes the id, then the token, and
        // leaves the blob at the device data that ReadSeconds expects.
        Assert.Equal(("id", "token"), (request.UnpackString(), request.UnpackString()));
        Assert.Equal(2.5f, ReadSeconds(request));
        server.Reply(new LoginResult());

        // Once the game has been ready, a further login reports 0 instead of the time run so far.
        MakeReady(day: 0);
        room.Do_GuestLogin();
        Assert.Equal(0, ReadSeconds(server.Requested()));
    }

    [Theory]
    [InlineData(1, TrackingEvents.day1)]
    [InlineData(2, TrackingEvents.day2)]
    [InlineData(3, null)]
    public void TheAccountComesOnceTheGameIsReady(int day, TrackingEvents? expected)
    {
        // Stays null when no milestone is raised, which is what day 3 expects.
        TrackingEvents? milestone = null;
        server.Client.MilestoneReached += reached => milestone = reached;

        MakeReady(day);

        var client = server.Client;
        Assert.Equal(SampleAccounts.MemberId, client.Member!.MemberId);
        Assert.NotEmpty(client.Member.Heroes);
        // The date comes from the server time in the reply and may differ by two seconds at most.
        Assert.Equal(2_000_000_000, client.Member.GetDate(), 2d);
        Assert.Equal((5L, true, PartyVisibility.InviteOnly, 50),
            (client.PartyId, client.PartyLeader, client.PartyVisibility, client.MaxFriendCount));
        Assert.Equal([70L, 71L], client.FriendMemberIds);
        Assert.Empty(client.InboundFriendInviteMemberIds);
        Assert.Equal("Gems", client.ShopProductRecipes!.GetRecipe("gems")!.Name);
        Assert.Equal(expected, milestone);
    }

    /// <summary>
    /// The reply is read by position, so its order is fixed: 5 becomes the party's id, true its
    /// leader flag, 50 the friend limit, 70 and 71 the friends and the empty list the invites. The
    /// server's time and the day follow, then the shop's recipes.
    /// </summary>
    void MakeReady(int day)
    {
        room.Do_LoginReady();
        server.Reply(
            SampleAccounts.CreateMember(fixture.Content),
            5L, true, false, (int)PartyVisibility.InviteOnly, 3, 50, new List<long> { 70, 71 }, new List<long>(),
            2_000_000_000L, day,
            new ShopProductRecipes(new Dictionary<string, ResourceRecipe> { ["gems"] = new("Gems", null, []) }));
    }

    /// <summary>
    /// An int and a string stand before the seconds and have to be read first; the blob must be at
    /// the start of the device data.
    /// </summary>
    static float ReadSeconds(Blob deviceData)
    {
        deviceData.UnpackInt();
        deviceData.UnpackString();
        return deviceData.UnpackFloat();
    }
}
