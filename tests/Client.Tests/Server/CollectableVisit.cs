namespace Ostrevan.Client.Tests.Server;

/// <summary>Tests with a player who owns some of everything, over a real connection.</summary>
public abstract class CollectableVisit(ServerContentFixture fixture) : HubVisit(fixture)
{
    internal const int FirstItem = 1000, FirstSpell = 2000, FirstMinion = 3000, FirstChest = 4000, Pieces = 24;
    private protected const string SalvageTask = "Goals_Collection_Salvage_1";

    const int FirstTask = 5000;
    static readonly string[] tasks = [SalvageTask, "Goals_Collection_Gear_1", "Goals_Collection_Minions_1", "Goals_Collection_Evolve_1",
        "Goals_Progress_Chests_1", "QuestPass_Weekly_Coins"];
    static readonly string[] materials = ["Shard", "Rune", "Scroll", "Relic0", "Relic1"];

    /// <summary>Numbers them as they stand in their tables.</summary>
    private protected ClientRoom_Anchor EnterRich(params ResourceChange[] more) => Enter(member =>
    [
        .. Enumerable.Range(0, Pieces).SelectMany(CreatePieces),
        .. new[] { "Coin", "Gem", "Food" }.Select(purse => new ChangeIntSet(purse, 5_000)),
        .. ResourceCache.HashDefinition[ResourceCache.TypeHash["Root"]].AllowedIntFields.Select(hash => ResourceCache.HashType[hash])
            .Where(name => materials.Any(name.StartsWith)).Select(name => new ChangeIntSet(name, 500)),
        .. Enumerable.Range(0, 5).Select(tier => new ChangeIntSet(ResourceCache.GetChestKeyResourceName(tier), 2)),
        new ChangeNavigate(member.GetActiveHero()!.ResourceId, new ChangeIntSet("Level", 20)), new ChangeIntSet("HighestHeroLevel", 20),
        .. tasks.Select((id, i) => new ChangeObjectAdd("Task",
            [new ChangeStringSet("TaskId", id), new ChangeStringSet("Context", TaskData.CONTEXT_GOALS_COLLECTION),
                new ChangeIntSet("Count", 0), new ChangeIntSet("ProgressFlags", TaskResource.ProgressFlag_InProgress)])
            { ResourceId = FirstTask + i }),
        .. more,
    ]);

    internal static IEnumerable<ResourceChange> CreatePieces(int i)
    {
        yield return Create("Item", FirstItem + i, ItemData.BASE_ITEM_ID + i * 2 + 1, new ChangeIntSet("Element", -1));
        yield return Create("Spell", FirstSpell + i, SpellData.BASE_SPELL_ID + i * 2 % 45);
        yield return Create("Minion", FirstMinion + i, MinionData.BASE_MINION_ID + i);
        var chest = ChestResource.Create(i % 2, i % 5, 5 + i, "genericchest", 0);
        chest.ResourceId = FirstChest + i;
        yield return chest;
    }

    static ChangeObjectAdd Create(string kind, long id, int sort, params ResourceChange[] more) => new(kind,
        [new ChangeIntSet(kind + "Id", sort), new ChangeIntSet("Level", 1), new ChangeIntSet("CurrentRarity", 0),
            new ChangeIntSet("Flags", CollectableUtility.FlagTypes.New), .. more]) { ResourceId = id };

    private protected void AssertDone(SyncInfo request) =>
        Assert.False(Connection.Await(request).GetError(), request.GetResult() as string);

    private protected void AssertRefused(string reason, SyncInfo request)
    {
        Assert.True(Connection.Await(request).GetError());
        Assert.Equal(reason, request.GetResult());
    }
}
