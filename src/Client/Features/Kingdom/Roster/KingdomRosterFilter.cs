namespace Ostrevan.Client;

/// <summary>In which order the members of a kingdom stand. It holds until the game is closed.</summary>
public sealed class KingdomRosterFilter
{
    public enum FilterOrder
    {
        NameAscending, NameDescending, LevelAscending, LevelDescending, RankAscending, RankDescending, CrestsAscending, CrestsDescending,
    }

    public static KingdomRosterFilter Filter { get; } = new();

    public FilterOrder SortOrder { get; set; } = FilterOrder.RankDescending;

    bool IsDescending => (int)SortOrder % 2 == 1;

    /// <summary>Who is equal in everything stays in place.</summary>
    public KingdomMemberInfo[] Sort(IEnumerable<KingdomMemberInfo> members)
    {
        var alphabet = LocalizationManager.Alphabet;
        var order = Comparer<KingdomMemberInfo>.Create(
            (a, b) => Compare(a, b) is not 0 and var difference ? difference : alphabet.Compare(a.Name, b.Name));
        return [.. IsDescending ? members.OrderDescending(order) : members.Order(order)];
    }

    int Compare(KingdomMemberInfo a, KingdomMemberInfo b) => SortOrder switch
    {
        FilterOrder.LevelAscending or FilterOrder.LevelDescending =>
            (a.HeroLevel, a.CitadelLevel).CompareTo((b.HeroLevel, b.CitadelLevel)),
        FilterOrder.RankAscending or FilterOrder.RankDescending => a.KingdomRank.CompareTo(b.KingdomRank),
        FilterOrder.CrestsAscending or FilterOrder.CrestsDescending => a.CrestsWeekly.CompareTo(b.CrestsWeekly),
        _ => 0,
    };
}
