using Ostrevan.Adventure;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Ways that lead back to where they begin can be gone as often as one likes. Whoever fights nobody there comes back no richer.
/// </summary>
public sealed class RoundTests(ServerContentFixture fixture) : IDisposable
{
    const int Day = 86400, Witch = 8, FoodPrice = 7;
    const string SalvageTask = "Goals_Collection_Salvage_1";

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("round");
    readonly AdventureDataManager maps = new();

    public void Dispose()
    {
        maps.Deinit();
        folder.Delete(recursive: true);
    }

    async Task<BattleVisit> EnterAsync(RoomType room, string context, long date, params ResourceChange[] belongings)
    {
        maps.Init(fixture.Content);
        var visit = await BattleVisit.StartAsync(fixture, folder.FullName,
        [
            new ChangeIntSet("DateOffset", (int)(date - Utc.GetDate())), new ChangeIntSet("Coin", 5000), new ChangeIntSet("Gem", 500),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SeasonsUnlocked),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.AdventureEventsUnlocked),
            new ChangeNavigate("%ActiveHero%", new ChangeIntSet("Level", 20)), .. belongings,
        ]);
        Do(visit, ((ClientRoom)visit.Client.PrimaryRoom!).Do_ChangeRoom(room, context));
        visit.Step(() => visit.Client.PrimaryRoom is ClientRoom_Hero or ClientRoom_Adventure { Adventure: not null });
        return visit;
    }

    static void Do(BattleVisit visit, SyncInfo request) => Assert.False(visit.Await(request).GetError(), request.GetResult() as string);

    /// <summary>Some things are paid once, so the second round counts.</summary>
    static void AssertNoRicher(BattleVisit visit, Action go)
    {
        go();
        var before = new Possessions(visit.Member);
        var coins = visit.Member.RootResource.GetInt("Coin");
        go();
        var gains = new Possessions(visit.Member).FindGains(before);
        Assert.True(
            gains.Sum(gain => gain.Value * (gain.Key == "Food" ? FoodPrice : coins)) <= coins - visit.Member.RootResource.GetInt("Coin"),
            $"{coins - visit.Member.RootResource.GetInt("Coin")} coins bring {string.Join(", ", gains)}");
    }

    /// <summary>As far as one can without a fight, and with claims to more than is due.</summary>
    static void Walk(BattleVisit visit)
    {
        var room = (ClientRoom_Adventure)visit.Client.PrimaryRoom!;
        int[] ways;
        int step;
        do visit.Member.Adventures.Single().GetNextStep(room.Adventure!, out ways, out step, -1);
        while (Array.Exists(ways, node => Ask(node) is { } request && !visit.Await(request).GetError()));

        SyncInfo? Ask(int node) => room.Adventure!.GetNode(node).StepData![step] switch
        {
            NodeStepBattle => null,
            NodeStepConversation => room.Do_NodeStep_Conversation_Completed(node, step, skipped: true, timePlayed: 1),
            NodeStepBlocker => room.Do_NodeStep_Blocker_Unlock(node, step),
            NodeStepReward => room.Do_NodeStep_Reward_Collect(node, step, rewardChoiceIndex: 2),
            _ => room.Do_NodeStep_Generic_Complete(node, step),
        };
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public async Task ChaptersAreToldAgain(int difficulty)
    {
        var season = SeasonDataManager.Get(0)!;
        await using var visit = await EnterAsync(RoomType.Season, $"{season.Id}", SeasonDataManager.Get(1)!.StartDate + 15 * Day,
            new ChangeBitArrayFlagAdd("SeasonPassOwned", season.Id), new ChangeObjectAdd("AdventureSeasonProgress",
            [
                new ChangeIntSet("AdventureId", season.AdventureId), new ChangeIntSet("Difficulty", difficulty),
                new ChangeIntSet("ActiveDifficulty", 1), new ChangeIntSet("ChapterHighestUnlocked", 2), new ChangeIntSet("Completed", 1),
            ]));
        var room = (ClientRoom_Season)visit.Client.PrimaryRoom!;
        for (var chapter = 0; chapter < room.Adventure!.NodeGroups!.Length; chapter++)
            AssertNoRicher(visit, () =>
            {
                Do(visit, room.Do_ReplayChapter(chapter, difficulty));
                Walk(visit);
            });
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public async Task AdventuresBeginAnew(int eventId)
    {
        await using var visit = await EnterAsync(RoomType.Adventure, ClientRoom_Adventure.Context(eventId, AdventureModeType.Event),
            AdventureEventDataManager.Get(eventId).StartDate + Day);
        AssertNoRicher(visit, () =>
        {
            Do(visit, ((ClientRoom_AdventureEvent)visit.Client.PrimaryRoom!).Do_StartAdventureAtDifficulty(0, overwriteExisting: true));
            Walk(visit);
        });
    }

    [Fact]
    public async Task HeroesComeAndGo()
    {
        await using var visit = await EnterAsync(RoomType.Hero, "CreateHero", Utc.GetDate(), new ChangeObjectAdd("Task",
        [
            new ChangeStringSet("TaskId", SalvageTask), new ChangeStringSet("Context", TaskData.CONTEXT_GOALS_COLLECTION),
            new ChangeIntSet("Count", 0), new ChangeIntSet("ProgressFlags", TaskResource.ProgressFlag_InProgress),
        ]));
        var room = (ClientRoom_Hero)visit.Client.PrimaryRoom!;
        var member = visit.Member;
        AssertNoRicher(visit, () =>
        {
            var own = member.Collectables.Select(piece => piece.ResourceId).ToArray();
            Do(visit, room.Do_Create("Grisel", Witch, -1));
            Do(visit, room.Do_Destroy(member.GetActiveHero()!.ResourceId));
            var brought = member.Collectables.Select(piece => piece.ResourceId).Except(own).ToArray();
            Assert.NotEmpty(brought);
            foreach (var piece in brought)
                Do(visit, member.GetItem(piece) != null ? room.Do_SalvageItem(piece) : room.Do_SalvageSpell(piece));
        });
        Assert.Equal(0, member.ActiveGoals.Values.SelectMany(tasks => tasks).Single(task => task.TaskId == SalvageTask).Count);
    }
}
