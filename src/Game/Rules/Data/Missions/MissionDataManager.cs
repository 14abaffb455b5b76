namespace Ostrevan;

public class MissionDataManager : DataManager<MissionData>
{
    public static MissionDataManager? InstType => Inst as MissionDataManager;

    public static void AddMissions(string? missionDataJson, string dataHash) =>
        Instance.AddData(missionDataJson, dataHash);

    public MissionData[] GetAllMissionsOfRarity(RarityType rarity) => throw new NotImplementedException();

    public MissionData? GetRandomMission(RarityType rarity, RNGoddess rng) => throw new NotImplementedException();

    /// <summary>Rolls a rarity and a mission of it; none where the hero level allows no rarity.</summary>
    public ResourceChange? GenerateNewMission(
        int highestHeroLevel, bool isVipSlot, long date, RNGoddess rng,
        IReadOnlyDictionary<string, ResourceRecipe> rewardRecipes) =>
        throw new NotImplementedException();

    public ResourceChange GenerateNewMission(
        RarityType rarity, long date, RNGoddess rng, IReadOnlyDictionary<string, ResourceRecipe> rewardRecipes) =>
        throw new NotImplementedException();
}
