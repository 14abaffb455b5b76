namespace Ostrevan.Client;

/// <summary>A row of tiers.</summary>
public sealed class CollectableRewardsListEntryGroup : VyrnScrollListCellView
{
    public required CollectableRewardsListEntry[] Entries { get; init; }
    public int EntryCount => Entries.Length;

    public CollectableRewardsListEntry? GetEntryAtIndex(int index) => Entries.ElementAtOrDefault(index);

    public void SetData(IReadOnlyList<CollectableRewardsList.Data> tiers, int row)
    {
        foreach (var (i, entry) in Entries.Index())
        {
            var index = row * EntryCount + i;
            entry.Object.SetActive(index < tiers.Count);
            if (index < tiers.Count) entry.SetData(tiers[index]);
        }
    }
}
