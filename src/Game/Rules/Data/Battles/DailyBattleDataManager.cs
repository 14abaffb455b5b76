namespace Ostrevan;

public class DailyBattleDataManager : DataManager<DailyBattleData>
{
    public static void AddDailyBattles(string? dailyBattleDataJson, string dataHash) =>
        Instance.AddData(dailyBattleDataJson, dataHash);

    /// <summary>Draws a challenge for every slot.</summary>
    /// <param name="uncollectedRewards">The rewards of challenges that were won and not collected.</param>
    public static List<ResourceChange> GenerateDailyBattles(
        Member member, RNGoddess rng, out List<ResourceChange> uncollectedRewards,
        BattleData.Type[]? overrideBattleTypes = null) =>
        throw new NotImplementedException();
}
