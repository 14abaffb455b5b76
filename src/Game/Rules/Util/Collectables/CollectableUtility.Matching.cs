namespace Ostrevan.Utility;

public static partial class CollectableUtility
{
    /// <summary>Keeps copies together, the highest level first; nulls come last.</summary>
    public static int CompareIds(ICollectable? x, ICollectable? y)
    {
        if (x == null || y == null) return CompareMissing(x, y);
        return (x.CollectableId, x.ElementIndex, y.Level, x.ResourceId)
            .CompareTo((y.CollectableId, y.ElementIndex, x.Level, y.ResourceId));
    }

    /// <summary>The rarest first.</summary>
    public static int CompareRarity(ICollectable? x, ICollectable? y)
    {
        if (x == null || y == null) return CompareMissing(x, y);
        return x.RarityIndex == y.RarityIndex ? CompareIds(x, y) : y.RarityIndex.CompareTo(x.RarityIndex);
    }

    public static int CompareLevel(ICollectable? x, ICollectable? y) => CompareIds(x, y);

    public static bool Matches(this ICollectable? collectable, int collectableId, int rarityIndex) =>
        collectable != null && collectable.CollectableId == collectableId && collectable.RarityIndex == rarityIndex;

    /// <summary>Whether both are copies of the same collectable. An owned one never matches itself.</summary>
    public static bool Matches(this ICollectable? collectable, ICollectable collectableToMatch)
    {
        var isSame = collectable?.ResourceId is { } id and not 0 && id == collectableToMatch.ResourceId;
        return !isSame && collectable.Matches(collectableToMatch.CollectableId, collectableToMatch.RarityIndex);
    }

    public static List<ICollectable> GetMatchingCollectables(
        this ICollectable baseCollectable, IEnumerable<ICollectable> allCollectables) =>
        [.. allCollectables.Where(collectable => collectable.Matches(baseCollectable))];

    /// <summary>The copy that does most for a hero of that level, and goes on to do so as he rises; none for what nobody owns.</summary>
    public static T? FindBestCopy<T>(this IEnumerable<T> owned, int collectableId, int heroLevel) where T : class, ICollectable =>
        owned.Where(copy => copy.CollectableId == collectableId).MaxBy(copy => (copy.GetGearScore(heroLevel), copy.ActualLevel));

    /// <summary>The released items of one of the gear sets and one of the gear types.</summary>
    public static ItemData[] GetMatchingItemData(
        string[] validGearSetSlots, GearType[] validEquipSlots, long date, bool allowNonCraftables) =>
        Array.FindAll(
            DataManager<ItemData>.Inst?.AllData ?? [],
            item => validGearSetSlots.Contains(item.GearSet) && validEquipSlots.Contains(item.Type)
                && (item.Craftable || allowNonCraftables) && item.IsReleased(date));

    public static ItemData[] GetMatchingItemData(
        string validGearSetSlot, GearType validEquipSlot, long date, bool allowNonCraftables) =>
        GetMatchingItemData([validGearSetSlot], [validEquipSlot], date, allowNonCraftables);

    static int CompareMissing(ICollectable? x, ICollectable? y) => (x == null).CompareTo(y == null);
}
