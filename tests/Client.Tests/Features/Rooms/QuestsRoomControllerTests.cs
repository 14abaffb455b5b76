using Ostrevan.Client.Tests.Net;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Rooms;

public sealed class QuestsRoomControllerTests
{
    readonly FakeServer server;
    readonly QuestsRoomController controller = new();

    public QuestsRoomControllerTests(ServerContentFixture fixture)
    {
        server = new FakeServer(fixture);
        new SceneObject("Shell", new RectTransform()) { new SceneObject("Room", new RectTransform()) { controller } }.Awaken();
        controller.EnterRoom(server.Join<ClientRoom_Quests>(RoomType.Quests, refresh: Blob.Of(new QuestsRoomInfo())));
    }

    public static TheoryData<string, object, string, object[]> Requests => new()
    {
        { "CollectCurrentQuestRewards", (5L, 700001), "Anchor_AcceptQuestReward", [5L, 700001] },
        { "LootDungeon", (700003, 2), "Quests_LootDungeon", [700003, 2, 0] },
        { "SetDungeonDifficulty", new PlayerDungeonSettings(700003, 1, 2), "Quests_SetDungeonDifficulty", [700003, 2] },
        { "RequestPossibleDungeonRewards", 700003, "Quests_RequestPossibleDungeonRewards", [700003] },
        { "CollectChallengeRewards", (1, BattleData.Type.ChallengeDungeon), "Quests_CollectChallengeRewards",
            [1, (int)BattleData.Type.ChallengeDungeon] },
        { "JoinTourney", 7L, "JoinTourney", [7L] },
        { "RequestTourneyInfo", 7L, "RequestTourneyInfo", [7L] },
        { "SetFavouriteBattleMode", 3, "Quests_SetFavouriteBattleMode", [3] },
        { "PurchaseSeasonAccess", 2, "Quests_PurchaseSeasonAccess", [2] },
    };

    [Theory, MemberData(nameof(Requests))]
    public void AMenusEventBecomesARequest(string message, object data, string request, object[] payload)
    {
        controller.OnControllerEvent(null, message, data);
        Assert.True(server.Requested(out var name).DataEquals(Blob.Of(payload)));
        Assert.Equal(Crypto.DumbHash(request), name);
    }

    [Theory]
    [InlineData("OnConversationEnd", "[OnConversationEnd] Unknown data type for data : String")]
    [InlineData("StartSkirmish", "[StartSkirmish] Unknown data type: String")]
    [InlineData("StartDungeonBattle", "Unknown data type for data : String")]
    [InlineData("PurchaseSeasonAccess", "[PurchaseSeasonAccess] Unknown data x passed")]
    [InlineData("SetDungeonDifficulty", null)]
    [InlineData("SetFavouriteBattleMode", null)]
    public void WrongDataSendsNothing(string message, string? error)
    {
        var requests = server.RequestCount;
        if (error == null) controller.OnControllerEvent(null, message, "x");
        else Assert.Equal(error, Assert.Throws<ArgumentException>(() => controller.OnControllerEvent(null, message, "x")).Message);
        Assert.Equal(requests, server.RequestCount);
    }
}
