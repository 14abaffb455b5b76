namespace Ostrevan;

/// <summary>A template of the missions that minions are sent on. Templates are picked at random, not by id.</summary>
public class MissionData : IGameData
{
    public string? Name;

    /// <summary>The stats that the first requirement is picked from.</summary>
    public MinionStatType[]? PrimaryStats;
    public MinionStatType[]? SecondaryStats;
    public ElementType[]? Elements;
    public string[][]? RewardRecipesPerRarity;
    public string[][]? BonusRewardRecipesPerRarity;

    public int GetId() => throw new InvalidOperationException("Mission Data does not use IDs");

    public bool AvailableForRarity(RarityType rarity) => AvailableForRarity((int)rarity);

    public bool AvailableForRarity(int rarity) =>
        HasRecipes(RewardRecipesPerRarity, rarity) && HasRecipes(BonusRewardRecipesPerRarity, rarity);

    static bool HasRecipes(string[][]? recipes, int rarity) => rarity < recipes?.Length && recipes[rarity]?.Length > 0;

    /// <summary>Adds the mission with the names of its reward recipes, where a generated one has the rewards.</summary>
    public ResourceChange CreateNewMissionChange(
        int rarity, MinionStatType[]? statsRequired, ElementType[]? elementsRequired, long date, RNGoddess rng) =>
        new ChangeObjectAdd("MinionMission",
        [
            new ChangeStringSet("Name", Name),
            new ChangeStringSet("Reward", RewardRecipesPerRarity![rarity].GetRandom(rng)),
            new ChangeStringSet("BonusReward", BonusRewardRecipesPerRarity![rarity].GetRandom(rng)),
            .. Describe(rarity, statsRequired, elementsRequired, date),
        ]);

    internal static IEnumerable<ResourceChange> Describe(
        int rarity, MinionStatType[]? stats, ElementType[]? elements, long date)
    {
        yield return new ChangeIntSet("Rarity", rarity);
        yield return new ChangeIntSet("Status", (int)MinionMissionResource.StatusType.Idle);
        yield return new ChangeLongSet("Date", date);
        if (stats is { Length: > 0 })
            yield return new ChangeIntArrayCreate("RequiredStats", Array.ConvertAll(stats, stat => (int)stat));
        if (elements is { Length: > 0 })
            yield return new ChangeIntArrayCreate("RequiredElements", Array.ConvertAll(elements, type => (int)type));
    }
}
