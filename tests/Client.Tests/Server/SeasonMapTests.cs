using Ostrevan.Adventure;

namespace Ostrevan.Client.Tests.Server;

/// <summary>A season's map over a real connection: what the server allows and pays.</summary>
public sealed class SeasonMapTests(ServerContentFixture fixture) : IDisposable
{
    const int Day = 86400, Curtain = 7, Fight = 0, Find = 1, Hole = 3;

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("seasonmap");
    readonly AdventureDataManager maps = new();

    static SeasonData Season => SeasonDataManager.Get(0)!;

    public void Dispose()
    {
        maps.Deinit();
        folder.Delete(recursive: true);
    }

    async Task<BattleVisit> EnterAsync(params ResourceChange[] before)
    {
        maps.Init(fixture.Content);
        var visit = await BattleVisit.StartAsync(fixture, folder.FullName,
        [
            new ChangeIntSet("DateOffset", (int)(SeasonDataManager.Get(1)!.StartDate + 15 * Day - Utc.GetDate())),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SeasonsUnlocked),
            new ChangeBitArrayFlagAdd("SeasonPassOwned", Season.Id), .. before,
        ]);
        Assert.False(visit.Await(((ClientRoom)visit.Client.PrimaryRoom!).Do_ChangeRoom(RoomType.Season, $"{Season.Id}")).GetError());
        visit.Step(() => visit.Client.PrimaryRoom is ClientRoom_Season);
        return visit;
    }

    static ResourceChange Run(int difficulty, int node, int step, bool isActive = true, bool isCompleted = false) =>
        new ChangeObjectAdd("AdventureSeasonProgress",
        [
            new ChangeIntSet("AdventureId", Season.AdventureId), new ChangeIntSet("Difficulty", difficulty),
            new ChangeIntSet("ActiveDifficulty", isActive ? 1 : 0), new ChangeIntSet("CurrentNodeId", node),
            new ChangeIntSet("CurrentStepIndex", step), new ChangeIntSet("Completed", isCompleted ? 1 : 0),
        ]);

    static bool Ask(BattleVisit visit, Func<ClientRoom_Season, SyncInfo> request) =>
        !visit.Await(request((ClientRoom_Season)visit.Client.PrimaryRoom!)).GetError();

    [Fact]
    public async Task OnlyTheNextStepCanBeTaken()
    {
        await using var visit = await EnterAsync();
        Assert.False(Ask(visit, room => room.Do_NodeStep_Conversation_Completed(1, 0, false, 1)));
        Assert.False(Ask(visit, room => room.Do_StartStoryDifficulty(1)));
        Assert.True(Ask(visit, room => room.Do_StartStoryDifficulty(0)));
        Assert.False(Ask(visit, room => room.Do_StartStoryDifficulty(0)));
        Assert.False(Ask(visit, room => room.Do_NodeStep_Reward_Collect(2, Find, 0)));
        Assert.False(Ask(visit, room => room.Do_ReplayChapter(1, 0)));
        Assert.False(Ask(visit, room => room.Do_ReplayChapter(0, 1)));
        Assert.False(Ask(visit, room => room.Do_ReplayChapter(0, 0)));
        Assert.True(Ask(visit, room => room.Do_NodeStep_Conversation_Completed(1, 0, false, 1)));
        Assert.False(Ask(visit, room => room.Do_NodeStep_Conversation_Completed(1, 0, false, 1)));
    }

    /// <summary>The archive pays in ancient coins, once, whatever is asked for, and then the way behind the curtain is open.</summary>
    [Theory]
    [InlineData(0, 15)]
    [InlineData(1, 20)]
    [InlineData(2, 30)]
    public async Task AHarderStoryPaysMore(int difficulty, int ancientCoins)
    {
        await using var visit = await EnterAsync(Run(difficulty, Curtain, Fight));
        Assert.True(Ask(visit, room => room.Do_NodeStep_Reward_Collect(Curtain, Find, (difficulty + 1) % 3)));
        Assert.False(Ask(visit, room => room.Do_NodeStep_Reward_Collect(Curtain, Find, difficulty)));
        Assert.Equal(ancientCoins, visit.Member.AncientCoins);
        Assert.True(Ask(visit, room => room.Do_NodeStep_Generic_Complete(Curtain, Hole)));
        Assert.Equal(Curtain + 1, visit.Member.GetAdventureProgressByAdventureId<AdventureSeasonProgressResource>(3)!.CurrentNodeId);
    }

    /// <summary>How much is done stands beside the chapter's number.</summary>
    [Fact]
    public void EachChapterIsCountedFromItsFirstStopToItsLast()
    {
        var file = fixture.Content.Read(AssetAddressConstants.AdventureData(Season.AdventureId));
        foreach (var chapter in AdventureDataManager.Deserialize(file, Season.AdventureId).NodeGroups!)
        {
            var stops = chapter.Nodes!;
            Assert.Equal(
                stops.Select((_, place) => (int)Math.Round(100.0 * (place + 1) / stops.Length)),
                stops.Select(stop => stop.CompletionPercentage));
        }
    }

    [Fact]
    public async Task EachDifficultyHasARunOfItsOwn()
    {
        await using var visit = await EnterAsync(Run(0, 14, 1, isCompleted: true));
        Assert.False(Ask(visit, room => room.Do_StartStoryDifficulty(2)));
        Assert.True(Ask(visit, room => room.Do_StartStoryDifficulty(1)));
        Assert.Equal([(0, false), (1, true)], visit.Member.GetAllAdventureProgressResources(Season.AdventureId)
            .Select(run => (run.Difficulty, run.ActiveDifficulty)));
    }
}
