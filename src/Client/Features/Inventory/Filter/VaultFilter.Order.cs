using System.Globalization;

namespace Ostrevan.Client;

public sealed partial class VaultFilter
{
    public enum FilterOrder
    {
        NameAscending, NameDescending, LevelAscending, LevelDescending, Newest, Oldest,
        MightDescending, MightAscending, SpeedDescending, SpeedAscending, CunningDescending, CunningAscending,
    }

    // A key that is made once for each name compares much faster than the names do.
    static readonly Comparer<SortKey> byName = Comparer<SortKey>.Create(SortKey.Compare);

    /// <summary>What is equal stays in the order in which it came.</summary>
    /// <param name="sortedDataIndex">Places in the list of collectables.</param>
    public void SortData(ref List<int> sortedDataIndex, IReadOnlyList<ICollectable> collectables)
    {
        var names = new Dictionary<string, SortKey>();
        var order = SortOrder switch
        {
            FilterOrder.NameAscending => ByStrength(sortedDataIndex.OrderBy(NameOf, byName)),
            FilterOrder.NameDescending => ByStrength(sortedDataIndex.OrderByDescending(NameOf, byName)),
            FilterOrder.LevelAscending => sortedDataIndex.OrderBy(LevelOf).ThenBy(RarityOf),
            FilterOrder.LevelDescending => sortedDataIndex.OrderByDescending(LevelOf).ThenByDescending(RarityOf),
            FilterOrder.Newest => sortedDataIndex.OrderByDescending(AgeOf),
            FilterOrder.Oldest => sortedDataIndex.OrderBy(AgeOf),
            FilterOrder.MightDescending => ByStrength(sortedDataIndex.OrderByDescending(i => MinionAt(i).Might)),
            FilterOrder.MightAscending => ByStrength(sortedDataIndex.OrderBy(i => MinionAt(i).Might)),
            FilterOrder.SpeedDescending => ByStrength(sortedDataIndex.OrderByDescending(i => MinionAt(i).Speed)),
            FilterOrder.SpeedAscending => ByStrength(sortedDataIndex.OrderBy(i => MinionAt(i).Speed)),
            FilterOrder.CunningDescending => ByStrength(sortedDataIndex.OrderByDescending(i => MinionAt(i).Cunning)),
            FilterOrder.CunningAscending => ByStrength(sortedDataIndex.OrderBy(i => MinionAt(i).Cunning)),
            _ => null,
        };
        if (order != null) sortedDataIndex = [.. order];

        SortKey NameOf(int i)
        {
            var name = collectables[i].GetName();
            return names.TryGetValue(name, out var key)
                ? key : names[name] = LocalizationManager.NumberCulture.CompareInfo.GetSortKey(name.Localize());
        }
        int LevelOf(int i) => collectables[i].Level;
        int RarityOf(int i) => collectables[i].RarityIndex;
        long AgeOf(int i) => collectables[i].ResourceId;
        MinionDataProgress MinionAt(int i) => (MinionDataProgress)collectables[i];
        IOrderedEnumerable<int> ByStrength(IOrderedEnumerable<int> first) => first.ThenByDescending(LevelOf).ThenByDescending(RarityOf);
    }
}
