/*
 * Checks the anchor room: what it applies on entering, what its requests send and how it reads the
 * replies. The tests join through a FakeServer, send a request with one of the Do_ methods and
 * then either unpack what was sent or reply and look at the account. Gems serve as the measure of
 * which change sets have been applied.
 */
namespace Ostrevan.Client.Tests.Net;

public class AnchorRoomTests(ServerContentFixture fixture)
{
    readonly FakeServer server = new(fixture);

    Member Member => server.Client.Member!;

    ClientRoom_Anchor Join(Blob? join = null) =>
        server.Join<ClientRoom_Anchor>(RoomType.Anchor, join, Blob.Of(new AnchorRoomInfo { ActiveSeasonId = 4 }));

    static ChangeSet Gems(int count) => ChangeSet.Of(0, new ChangeIntAdd("Gem", count));

    [Fact]
    public void ANewDayIsAppliedOnEntering()
    {
        var gems = Member.Gems;
        // The 3 gems travel in the join part of the message and the season in the refresh part;
        // both must have arrived after entering.
        var room = Join(Blob.Of(Gems(3)));
        Assert.Equal((gems + 3, 4), (Member.Gems, room.NetRoomInfo.ActiveSeasonId));
        // Built without a message, the room gets its blob directly, so it has to be rewound first.
        // Without a join blob there is no daily change set.
        Assert.Null(new ClientRoom_Anchor(server.Client, 2, null, Blob.Of(new AnchorRoomInfo()).Rewound()).DailyResetChangeSet);
    }

    [Fact]
    public void ADisplayThatFailsKeepsNobodyOut()
    {
        Action<List<ResourceChange>> failing = _ => throw new InvalidOperationException("a display fails");
        // The event is static and outlives the test, so the handler is taken off again in the
        // finally block.
        ClientRoom.OnResourcesChanged += failing;
        try
        {
            var gems = Member.Gems;
            var request = Join(Blob.Of(Gems(3))).Do_MassSalvageItems([1]);
            server.Reply(Gems(4));
            // 3 gems from entering and 4 from the reply: the handler's exception stops neither,
            // nor does it mark the request as failed.
            Assert.Equal((gems + 7, false), (Member.Gems, request.GetError()));
        }
        finally
        {
            ClientRoom.OnResourcesChanged -= failing;
        }
    }

    [Fact]
    public void ConversationsSendOnlyTheStandingsThatMove()
    {
        var quest = Member.GetActiveHero()!.StoryQuestProgress!;
        Join().Do_ConversationCompleted(quest, new Dictionary<string, int> { ["Vesna"] = 0, ["Oren"] = -2 }, 12, true, 30);

        var request = server.Requested();
        // The values have to be unpacked in the order in which the request packs them.
        Assert.Equal(quest.QuestId, request.UnpackObject<QuestProgressResource>().QuestId);
        var influence = Assert.IsType<ChangeNavigate>(request.UnpackObject<ResourceChange>());
        // Vesna's standing moves by 0 and is left out, so Oren's -2 is the only change.
        var standing = Assert.IsType<ChangeNpcStandingModify>(Assert.Single(influence.Then!));
        Assert.Equal(("Oren", -2), (standing.Name, standing.Value));
        Assert.Equal((12, true, 30), (request.UnpackInt(), request.UnpackBool(), request.UnpackInt()));
    }

    [Fact]
    public void QuestRewardsComeInTwoPartsAroundTheNewOffers()
    {
        var room = Join();
        var gems = Member.Gems;
        var request = room.Do_AcceptQuestRewards(1, 2);
        // The three parts are read in this order. Both change sets are applied, 3 + 4 = 7 gems,
        // but the result keeps them apart so that they can be shown one after the other.
        server.Reply(Gems(3), new AnchorRoomInfo { ActiveSeasonId = 5 }, Gems(4));
        Assert.Equal((gems + 7, 5), (Member.Gems, room.NetRoomInfo.ActiveSeasonId));
        var (first, second) = request.Result;
        Assert.Equal((3, 4), (((ChangeIntAdd)first[0]).Value, ((ChangeIntAdd)second[0]).Value));
    }
}
