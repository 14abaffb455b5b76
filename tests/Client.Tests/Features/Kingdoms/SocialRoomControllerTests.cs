/*
 * Checks which server requests the controller sends when menus raise messages through
 * OnControllerEvent. The constructor gives the fake server's member a kingdom, awakens the
 * controller inside a small scene tree and enters a joined room, so a test starts with a
 * controller ready for messages. The tests then compare either the payload and name of the
 * request, or the server's request count before and after the message.
 */
using Ostrevan.Client.Tests.Net;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Kingdoms;

public sealed class SocialRoomControllerTests
{
    /// <summary>
    /// Kept as an int because the boxed type matters below: the same flag passed as the enum is
    /// expected to send nothing.
    /// </summary>
    const int Restocked = (int)KingdomNotificationFlags.BazaarRestock;

    readonly FakeServer server;
    readonly SocialRoomController controller = new();

    public SocialRoomControllerTests(ServerContentFixture fixture)
    {
        server = new FakeServer(fixture);
        // The leave and disband rows expect this 9 as their first argument, so the two must change
        // together.
        server.Client.Member!.ApplyChangeSet(ChangeSet.Of(0, new ChangeLongSet("KingdomId", 9)));
        new SceneObject("Shell", new RectTransform()) { new SceneObject("Room", new RectTransform()) { controller } }.Awaken();
        controller.EnterRoom(server.Join<ClientRoom_Social>(RoomType.Social, refresh: Blob.Of(new KingdomRoomInfo())));
    }

    /// <summary>
    /// Each row holds the message, its data, the request name and the expected payload in order.
    /// DisbandKingdom passes 5 yet expects 9, because the kingdom comes from the member and not
    /// from the data; the bool alone tells disbanding from leaving.
    /// </summary>
    public static TheoryData<string, object?, string, object[]> Requests => new()
    {
        { "JoinKingdom", 5L, "Kingdom_Join", [5L] },
        { "LeaveKingdom", null, "Kingdom_Leave", [9L, false] },
        { "DisbandKingdom", 5L, "Kingdom_Leave", [9L, true] },
        { "SearchKingdoms", (0, 1, 20, -1, "breakfast", 0), "Kingdom_Search", [0, 1, 20, -1, "breakfast", 0] },
        { "PromoteMember", (5L, 2), "Kingdom_Promote", [5L, 2] },
        { "DemoteMember", (5L, 1), "Kingdom_Demote", [5L, 1] },
        { "KickMember", 5L, "Kingdom_Kick", [5L] },
        { "TransferLeadership", 5L, "Kingdom_Transfer_Leadership", [5L] },
        { "ChangeKingdomRankNameType", 1, "Kingdom_Change_Rank_Name_Type", [1] },
    };

    [Theory, MemberData(nameof(Requests))]
    public void AMenusEventBecomesARequest(string message, object? data, string request, object[] payload)
    {
        controller.OnControllerEvent(null, message, data);
        Assert.True(server.Requested(out var name).DataEquals(Blob.Of(payload)));
        // The server sees a hash in place of the request's name, so the expected name is hashed
        // before comparing.
        Assert.Equal(Crypto.DumbHash(request), name);
    }

    /// <summary>
    /// One request goes out only if the member has the flag and the data names it as an int. The
    /// second row names no flag, the third names one the member lacks.
    /// </summary>
    [Theory]
    [InlineData(Restocked, Restocked, 1)]
    [InlineData(Restocked, 0, 0)]
    [InlineData(0, Restocked, 0)]
    [InlineData(Restocked, KingdomNotificationFlags.BazaarRestock, 0)]
    public void OnlyNewsThatIsThereIsSeen(int news, object seen, int requests)
    {
        server.Client.Member!.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("KingdomNotificationFlags", news)));
        // Read after the change set, so that only requests caused by the event are counted.
        var before = server.RequestCount;
        controller.OnControllerEvent(null, "ClearKingdomNotifications", seen);
        Assert.Equal(before + requests, server.RequestCount);
    }

    /// <summary>
    /// A null error marks a message that ignores data of the wrong type silently; the others must
    /// throw with exactly this text.
    /// </summary>
    [Theory]
    [InlineData("KickMember", "Unknown data for message \"KickMember\": x")]
    [InlineData("StartBattleKingdomDefense", "Unknown data for message \"StartBattleKingdomDefense\": x")]
    [InlineData("ViewMember", "Unknown data passed through with message ViewMember: x")]
    [InlineData("PurchaseKingdomBazaarDeal", null)]
    public void WrongDataSendsNothing(string message, string? error)
    {
        var requests = server.RequestCount;
        if (error == null) controller.OnControllerEvent(null, message, "x");
        else Assert.Equal(error, Assert.Throws<ArgumentException>(() => controller.OnControllerEvent(null, message, "x")).Message);
        Assert.Equal(requests, server.RequestCount);
    }
}
