/*
 * Checks what the season and adventure rooms make of the data that the server sends on joining and
 * in replies. Each test joins a room through its own FakeServer, with a refresh blob laid out as
 * that room reads it, and then looks at the room's info or the account. The parsing of an
 * adventure's context string needs no room.
 */
namespace Ostrevan.Client.Tests.Net;

public sealed class AdventureRoomTests(ServerContentFixture fixture)
{
    const string Season = "AshenCourt";

    readonly FakeServer server = new(fixture);

    /// <summary>
    /// The currency change sits inside a navigation to the active season, so the room has to look
    /// into nested changes to fill in the currency.
    /// </summary>
    static ResourceRecipe Pays(string currency) =>
        new("goal", [], [new ChangeNavigate("%ActiveSeason%", new ChangeIntAddSeasonCurrency(currency, 5))]);

    /// <summary>
    /// Single makes the test fail if the recipe holds no such change or more than one.
    /// </summary>
    static string? CurrencyOf(ResourceRecipe recipe) =>
        ResourceUtility.GetResourceChangesOfType<ChangeIntAddSeasonCurrency>(recipe.Changes).Single().SeasonType;

    static Blob Describe(SeasonRoomInfo season) => Blob.Of(-1, season);

    /// <summary>The recipes know no season; a season without goals leaves them as they are.</summary>
    [Theory]
    [InlineData(true, Season)]
    [InlineData(false, "")]
    public void ASeasonPaysInItsOwnCurrency(bool hasGoals, string currency)
    {
        var info = new SeasonRoomInfo
        {
            SeasonData = new SeasonData { FileBase = Season }, TaskRewards = hasGoals ? new() { ["1"] = Pays("") } : null,
        };
        // This recipe is there in both cases: with goals its currency becomes AshenCourt, without
        // goals it stays as it was given.
        info.AdventureRecipes["2"] = Pays("");
        var room = server.Join<ClientRoom_Season>(RoomType.Season, refresh: Describe(info));
        Assert.Equal(currency, CurrencyOf(room.NetRoomInfo.AdventureRecipes["2"]));
        if (hasGoals) Assert.Equal(currency, CurrencyOf(room.NetRoomInfo.TaskRewards!["1"]));
    }

    [Fact]
    public void AnotherDifficultyBringsAnotherOffer()
    {
        var room = server.Join<ClientRoom_Season>(RoomType.Season, refresh: Describe(new SeasonRoomInfo()));
        var gems = server.Client.Member!.Gems;
        room.Do_StartStoryDifficulty(1);
        // The reply has two parts, read in this order. The 3 gems are paid at once, while the 1
        // gem in the room info is only on offer, so the account grows by 3 and not by 4.
        server.Reply(ChangeSet.Of(0, new ChangeIntAdd("Gem", 3)), new SeasonRoomInfo { StoryQuestRewards = [new ChangeIntAdd("Gem", 1)] });
        Assert.Equal((gems + 3, 1), (server.Client.Member.Gems, room.NetRoomInfo.StoryQuestRewards!.Length));
    }

    [Fact]
    public void AnEventTellsWhichAdventureItIs()
    {
        var room = server.Join<ClientRoom_AdventureEvent>(
            RoomType.Adventure, refresh: Blob.Of((int)AdventureModeType.Event, -1, 3, new AdventureRoomInfo()));
        Assert.Equal((-1, 3), (room.AdventureId, room.EventId));
    }

    [Theory]
    [InlineData("12|Event", "12", AdventureModeType.Event)]
    [InlineData("12", "12", AdventureModeType.Regular)]
    [InlineData("12|Nonsense", "12", AdventureModeType.Regular)]
    public void AnAdventureIsNamedByItsIdAndMode(string context, string id, AdventureModeType mode)
    {
        // A missing or unknown mode falls back to Regular, and the id is kept in either case.
        Assert.Equal((id, mode), ClientRoom_Adventure.GetDataFromContext(context));
        Assert.Equal("12|Event", ClientRoom_Adventure.Context(12, AdventureModeType.Event));
    }
}
