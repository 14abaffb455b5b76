using Ostrevan.Server.Net;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Somebody else who plays on the same server. Their screens are not shown.</summary>
sealed class Neighbour : IDisposable
{
    readonly PlayedGame game;

    /// <summary>Stands in the kingdoms' room.</summary>
    public Neighbour(PlayedGame game, string name)
    {
        this.game = game;
        var server = game.Server!;
        var (member, token) = server.Accounts.Create();
        member.ApplyChangeSet(ChangeSet.Of(0, [new ChangeStringSet("MemberName", name), .. Preparations]), capResource: false);
        server.Accounts.Save(member);
        Client = new Client(server.Url, DeviceReport.Version, "PC", new LuaManager(), server.Content);
        game.Mishap += Client.Update;
        game.Step(() => Client.PrimaryRoom is ClientRoom_Login, "login");
        Await(((ClientRoom_Login)Client.PrimaryRoom!).Do_TokenLogin(member.MemberId, token, 0));
        Await(((ClientRoom_Login)Client.PrimaryRoom!).Do_LoginReady());
        game.Step(() => Client.PrimaryRoom is ClientRoom_Anchor, "hub");
        Await(((ClientRoom)Client.PrimaryRoom!).Do_ChangeRoom(RoomType.Social));
    }

    public Client Client { get; }
    public Member Member => Client.Member!;
    public ClientRoom_Social Room => (ClientRoom_Social)Client.PrimaryRoom!;

    /// <summary>What a player needs who wants a kingdom.</summary>
    public static ResourceChange[] Preparations =>
        [new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SocialTabUnlocked), new ChangeIntAdd("Coin", 90_000)];

    public void Await(SyncInfo request)
    {
        game.Step(request.GetComplete, request.GetSyncName());
        Assert.False(request.GetError(), $"{request.GetResult()}");
    }

    /// <summary>The player is on the way into the shop when the news of it comes, and arrives there nevertheless.</summary>
    public void SurpriseOnTheWay(SyncInfo deed, Func<bool> isKnown)
    {
        // The server still tells of it, and then answers nobody.
        for (var patience = new Patience(); !deed.GetComplete() && !patience.IsOver(); game.Server!.Update()) Client.Update();
        game.Distance = int.MaxValue;
        var change = ((ClientRoom)game.Client.PrimaryRoom!).Do_ChangeRoom(RoomType.Shop);
        game.Shell.OnRequestRoomChange(change, (int)RoomType.Shop, onRoomControllerLoaded: null);
        game.Step(isKnown, "news");
        Assert.False(change.GetComplete());
        game.Distance = 1;
        game.Step(() => game.Shell.CurrentRoomController is { RoomType: (int)RoomType.Shop }, "shop");
    }

    public void Dispose()
    {
        game.Mishap -= Client.Update;
        Client.Dispose();
    }
}
