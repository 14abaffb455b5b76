namespace Ostrevan.Client;

/// <summary>A tip waits until the player has met what it is about.</summary>
static class LoadingTips
{
    static readonly Dictionary<string, int> firstLevels = new (int Level, int[] Tips)[]
    {
        (3, [4, 10, 14, 18]), (5, [9, 11, 19]), (9, [20]), (10, [21, 22]), (15, [5, 6, 13]), (20, [23]),
    }.SelectMany(row => row.Tips.Select(tip => (Tip: $"{tip}", row.Level))).ToDictionary(row => row.Tip, row => row.Level);

    /// <param name="member">None before the player has come in.</param>
    public static List<string> For(Member? member)
    {
        var level = member?.GetHighestHeroLevel(forceCalculate: false) ?? 1;
        return LocalizationManager.Inst?.LoadingTipBases.FindAll(tip => firstLevels.GetValueOrDefault(tip) <= level) ?? [];
    }
}
