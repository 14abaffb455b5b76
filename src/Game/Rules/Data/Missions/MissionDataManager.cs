using System.Text;

namespace Ostrevan;

public class MissionDataManager : DataManager<MissionData>
{
    readonly Dictionary<RarityType, MissionData[]> _missionsByRarity = [];

    public static MissionDataManager? InstType => Inst as MissionDataManager;

    public static void AddMissions(string? missionDataJson, string dataHash) =>
        Instance.AddData(missionDataJson, dataHash);

    public MissionData[] GetAllMissionsOfRarity(RarityType rarity) => [.. MissionsOfRarity(rarity)];

    public MissionData? GetRandomMission(RarityType rarity, RNGoddess rng) => MissionsOfRarity(rarity).GetRandom(rng);

    MissionData[] MissionsOfRarity(RarityType rarity)
    {
        if (!_missionsByRarity.TryGetValue(rarity, out var missions))
            _missionsByRarity[rarity] = missions =
                Array.FindAll(AllData ?? [], mission => mission.AvailableForRarity(rarity));
        return missions;
    }

    /// <summary>Rolls a rarity and a mission of it; none where the hero level allows no rarity.</summary>
    public ResourceChange? GenerateNewMission(
        int highestHeroLevel, bool isVipSlot, long date, RNGoddess rng,
        IReadOnlyDictionary<string, ResourceRecipe> rewardRecipes) =>
        GameVariables.Inst.MinionMissions.RollMissionRarity(highestHeroLevel, isVipSlot, rng) is { } rarity
            ? GenerateNewMission(rarity, date, rng, rewardRecipes)
            : null;

    /// <summary>The order of the draws is fixed: client and server make the same mission from one seed.</summary>
    public ResourceChange GenerateNewMission(
        RarityType rarity, long date, RNGoddess rng, IReadOnlyDictionary<string, ResourceRecipe> rewardRecipes)
    {
        var rules = GameVariables.Inst.MinionMissions;
        var mission = GetRandomMission(rarity, rng)
            ?? throw new InvalidOperationException($"There is no mission of {rarity} rarity.");
        // One table gives the number of elements and that of stats.
        var requirements = rules.ElementsRequirementsPerRarity[(int)rarity];
        var elements = new ElementType[requirements];
        for (var i = 0; i < requirements; i++)
            elements[i] = mission.Elements.GetRandom(rng);
        var stats = DrawStats(mission, requirements, rng);

        List<ResourceChange> fields =
        [
            new ChangeStringSet("Name", mission.Name),
            .. MissionData.Describe((int)rarity, stats, elements, date),
            new ChangeStringSet("Reward", DrawReward(mission.RewardRecipesPerRarity!, "reward")),
        ];
        if (rarity >= rules.BonusRewardMinRarity)
            fields.Add(
                new ChangeStringSet("BonusReward", DrawReward(mission.BonusRewardRecipesPerRarity!, "bonus reward")));
        return new ChangeObjectAdd("MinionMission", [.. fields]);

        string DrawReward(string[][] recipesPerRarity, string kind)
        {
            var name = recipesPerRarity[(int)rarity].GetRandom(rng)!;
            if (!rewardRecipes.TryGetValue(name, out var recipe))
                throw new KeyNotFoundException($"No mission {kind}: {name} for {mission.Name}");
            var text = new StringBuilder();
            RecipeParser.Stringify(recipe.Changes, text);
            return text.ToString();
        }
    }

    /// <summary>No stat comes twice while there are others. The places still to be drawn hold the first stat, Might,
    /// which therefore never comes second.</summary>
    static MinionStatType[] DrawStats(MissionData mission, int count, RNGoddess rng)
    {
        var stats = new MinionStatType[count];
        for (var i = 0; i < count; i++)
            stats[i] = i == 0
                ? mission.PrimaryStats.GetRandom(rng)
                : mission.SecondaryStats!.GetRandomWeighted(rng, stat => stats.Contains(stat) ? 0 : 1);
        return stats;
    }
}
