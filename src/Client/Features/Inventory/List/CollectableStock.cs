using Ostrevan.Utility;
using static Ostrevan.Client.InventoryMenu;

namespace Ostrevan.Client;

/// <summary>What a player owns of one kind, as good as it is for the active hero, and what of it a filter shows. Thousands take longer
/// than a frame, so the work is done in slices.</summary>
sealed class CollectableStock(Member member)
{
    readonly List<ICollectable> all = [];
    List<int> shown = [];
    /// <summary>By the type of gear; spells and minions have none.</summary>
    readonly Dictionary<GearType, IReadOnlyList<ICollectable?>> rivals = [];
    bool isOutdated = true, isFilterOutdated;

    public IReadOnlyList<ICollectable> All => all;
    /// <summary>Places in the whole list, in the order of the filter.</summary>
    public IReadOnlyList<int> Shown => shown;
    /// <summary>Minions are then as good as they are without a hero.</summary>
    public bool IsForErrands { get; init; }
    public Dictionary<long, int> Indices { get; } = [];

    /// <summary>The next refresh asks the account again.</summary>
    public void Expire() => isOutdated = true;

    /// <summary>A refresh that is under way looks at everything once more.</summary>
    public void ExpireFilter() => isFilterOutdated = true;

    public void UpdateIndices()
    {
        Indices.Clear();
        for (var i = 0; i < all.Count; i++) Indices[all[i].ResourceId] = i;
    }

    public IEnumerator<Wait> RefreshAsync(DisplayModeType mode, VaultFilter filter)
    {
        var slice = new TimeSlice();
        // What changes meanwhile counts too.
        do
        {
            if (isOutdated) yield return Wait.For(GatherAsync(GetOwned(mode), slice));
            isFilterOutdated = false;
            yield return Wait.For(FilterAsync(filter, slice));
        }
        while (isOutdated || isFilterOutdated);
    }

    IEnumerator<Wait> GatherAsync(IReadOnlyList<ICollectable> owned, TimeSlice slice)
    {
        isOutdated = false;
        all.Clear();
        Indices.Clear();
        rivals.Clear();
        for (var i = 0; !isOutdated && i < owned.Count; i++)
        {
            Add(owned[i]);
            if (!slice.IsOver(i)) continue;
            yield return Wait.NextFrame;
            slice.Restart();
        }
    }

    IEnumerator<Wait> FilterAsync(VaultFilter filter, TimeSlice slice)
    {
        var found = new List<int>(all.Count);
        var match = new CollectableMatch(member, filter);
        for (var i = 0; !isOutdated && !isFilterOutdated && i < all.Count; i++)
        {
            if (match.Accepts(all[i])) found.Add(i);
            if (!slice.IsOver(i)) continue;
            yield return Wait.NextFrame;
            slice.Restart();
        }
        filter.SortData(ref found, all);
        shown = found;
    }

    IReadOnlyList<ICollectable?> GetRivals(ICollectable collectable)
    {
        var type = collectable.GetBaseData<ItemData>()?.Type ?? GearType.None;
        if (!rivals.TryGetValue(type, out var worn)) rivals[type] = worn = collectable.GetRivals(member);
        return worn;
    }

    IReadOnlyList<ICollectable> GetOwned(DisplayModeType mode) => mode switch
    {
        DisplayModeType.Gear => member.Items,
        DisplayModeType.Spell => member.NormalSpells,
        DisplayModeType.Minion => member.Minions,
        _ => throw new InvalidOperationException($"Unsupported mode {mode}"),
    };

    /// <summary>What the game's tables do not know is left out.</summary>
    void Add(ICollectable owned)
    {
        if (owned.GetBaseData<object>() == null) return;
        var record = owned.CreateLoadoutProgress(member.GetActiveHero()?.Level ?? 1);
        record.DisplayFlags = record.GetUpdatedClientFlags(record.DisplayFlags, member, member.GetDate(), GetRivals(record));
        if (IsForErrands && record is MinionDataProgress minion)
        {
            record = minion.AtWork();
            record.DisplayFlags = record.GetMarksAtWork();
        }
        Indices[record.ResourceId] = all.Count;
        all.Add(record);
    }
}
