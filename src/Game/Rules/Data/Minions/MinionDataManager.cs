namespace Ostrevan;

public class MinionDataManager : DataManager<MinionData>
{
    public override int BASE_ID => MinionData.BASE_MINION_ID;

    public static void AddMinions(string? minionDataJson, string dataHash) =>
        Instance.AddData(minionDataJson, dataHash);

    public static int GetReleasedCount(long date) => Instance.AllData?.Count(minion => minion.IsReleased(date)) ?? 0;

    /// <summary>The minions that random rewards draw from.</summary>
    /// <param name="element">The element asked for, or -1 for any.</param>
    public static List<int> GetReleasedIdsOfElement(long date, int element) =>
        [.. from minion in Instance.AllData ?? []
            where minion.Craftable && minion.Upgradeable && (element == -1 || (int)minion.Element == element)
                && minion.IsReleased(date)
            select minion.Id];
}
