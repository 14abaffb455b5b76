namespace Ostrevan.Client;

/// <summary>A tip waits until the player has met what it is about.</summary>
static class LoadingTips
{
    static readonly Dictionary<string, int> firstLevels = new (int Level, int[] Tips)[]
    {
        (2, [3]), (3, [4, 10, 14, 18]), (5, [9, 11, 19]), (9, [20]), (10, [21, 22]), (15, [5, 6, 13]), (20, [23]),
    }.SelectMany(row => row.Tips.Select(tip => (Tip: $"{tip}", row.Level))).ToDictionary(row => row.Tip, row => row.Level);

    /// <summary>Shown since the start of the game, on whichever screen.</summary>
    static readonly HashSet<string> shown = [];

    /// <summary>Any, but none again before all others have been shown. Empty when there is none.</summary>
    /// <param name="avoid">The one that stands there now.</param>
    public static string Draw(Member? member, string avoid)
    {
        var tips = For(member);
        if (tips.Count > 1) tips.Remove(avoid);
        if (tips.TrueForAll(shown.Contains)) shown.ExceptWith(tips);
        tips.RemoveAll(shown.Contains);
        if (tips.Count == 0) return "";
        var tip = tips[Random.Shared.Next(tips.Count)];
        shown.Add(tip);
        return tip;
    }

    /// <param name="member">None before the player has come in.</param>
    static List<string> For(Member? member)
    {
        var level = member?.GetHighestHeroLevel(forceCalculate: false) ?? 1;
        return LocalizationManager.Inst?.LoadingTipBases.FindAll(tip => firstLevels.GetValueOrDefault(tip) <= level) ?? [];
    }
}
