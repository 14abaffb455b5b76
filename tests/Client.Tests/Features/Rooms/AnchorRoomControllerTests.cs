using Ostrevan.Client.Tests.Net;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Rooms;

public sealed class AnchorRoomControllerTests
{
    readonly FakeServer server;
    readonly AnchorRoomController controller = new();

    public AnchorRoomControllerTests(ServerContentFixture fixture)
    {
        server = new FakeServer(fixture);
        new SceneObject("Shell", new RectTransform()) { new SceneObject("Room", new RectTransform()) { controller } }.Awaken();
        controller.EnterRoom(server.Join<ClientRoom_Anchor>(RoomType.Anchor, refresh: Blob.Of(new AnchorRoomInfo())));
    }

    public static TheoryData<string, object?, string, object[]> Requests => new()
    {
        { "CollectFreebieReward", 3, "Anchor_FreebieCollect", [3] },
        { "CollectHolidayEventReward", (5L, 2), "Anchor_HolidayEventCollect", [5L, 2] },
        { "CollectHolidayEventDailyReward", Tuple.Create(5L, 2), "Anchor_HolidayEventCollectDailyReward", [5L, 2] },
        { "StartAdventure", (1, 2), "Anchor_StartAdventure", [1, 2] },
        { "CollectCurrentQuestRewards", (5L, 700001), "Anchor_AcceptQuestReward", [5L, 700001] },
        { "DailyLoginRewardsSetSeen", null, "Anchor_DailyLoginRewards_Seen", [] },
        { "DailyHolidayGiveawaySetSeen", "anything", "Anchor_DailyHolidayGiveaway_Seen", [] },
    };

    [Theory, MemberData(nameof(Requests))]
    public void AMenusEventBecomesARequest(string message, object? data, string request, object[] payload)
    {
        controller.OnControllerEvent(null, message, data);
        Assert.True(server.Requested(out var name).DataEquals(Blob.Of(payload)));
        Assert.Equal(Crypto.DumbHash(request), name);
    }

    [Fact]
    public void ATalkIsFinishedInTheStoryOfTheActiveHero()
    {
        controller.OnControllerEvent(null, "OnConversationEnd",
            new ConversationMenu.ConversationCompleteData([], 800003, 20, Skipped: true));
        Assert.Equal(
            server.Client.Member!.GetActiveHero()!.StoryQuestProgress!.ResourceId,
                server.Requested(out var name).UnpackObject<QuestProgressResource>().ResourceId);
        Assert.Equal(Crypto.DumbHash("Anchor_ConversationCompleted"), name);
    }

    [Theory]
    [InlineData("CollectFreebieReward", 3L, "Unknown data type Int64")]
    [InlineData("CollectHolidayEventReward", null, "Unknown data type none")]
    [InlineData("StartAdventure", "1", "Unknown data type for data : String")]
    [InlineData("OnConversationEnd", 1, "[OnConversationEnd] Unknown data type for data : Int32")]
    public void WrongDataIsAnErrorAndSendsNothing(string message, object? data, string error)
    {
        var requests = server.RequestCount;
        Assert.Equal(error, Assert.Throws<ArgumentException>(() => controller.OnControllerEvent(null, message, data)).Message);
        Assert.Equal(requests, server.RequestCount);
    }

    [Theory]
    [InlineData("StartQuestBattle_000123", 123)]
    [InlineData("StartQuestBattle_12_7", 12)]
    [InlineData("StartQuestBattle", 400000)]
    [InlineData("StartQuestBattle_", 400000)]
    [InlineData("StartQuestBattleNow_x", 400000)]
    public void BattlesAreNamedByTheirEvents(string message, int battleId) =>
    Assert.Equal(battleId, AnchorRoomController.GetBattleId(message));

    [Fact]
    public void EventsOfBattlesHoldTheirIds()
    {
        Assert.Equal("StartQuestBattle_000007", AnchorRoomController.EventMessage.GetStartQuestBattleEventName(7));
        Assert.Equal("StartQuestBattle_1234567", AnchorRoomController.EventMessage.GetStartQuestBattleEventName(1234567));
        Assert.Equal("StartCoopBattle_000012", AnchorRoomController.EventMessage.GetStartBattleEventName(isCoop: true, 12));
        Assert.Equal("StartBattle_abc", AnchorRoomController.EventMessage.GetStartBattleEventName(isCoop: false, "abc"));
        Assert.Equal("StartSingleBattle_03", AnchorRoomController.EventMessage.GetStartSingleBattleEventName(3));
    }
}
