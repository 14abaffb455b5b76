namespace Ostrevan.Client;

/// <summary>Rewards in tiers: what each asks for, whether it has been reached or taken, and what it gives.</summary>
public sealed partial class CollectableRewardsList : VyrnBehaviour, IListSource
{
    public required Template<CollectableRewardsListEntryGroup> EntryPrefab { get; init; }
    public required ListView Scroller { get; init; }

    public ShopColorScheme ColorScheme { get; private set; } = ShopColorScheme.None;
    public bool Initialised { get; private set; }
    public IReadOnlyList<Data> RewardData { get; private set; } = [];

    int GroupEntryCount => EntryPrefab.PrototypeComponent.EntryCount;

    public void SetData(IReadOnlyList<Data> data, ShopColorScheme colorScheme = ShopColorScheme.None)
    {
        RewardData = data;
        ColorScheme = colorScheme;
        if (Initialised) Scroller.ReloadInPlace();
        else Scroller.Source = this;
        Initialised = true;
    }

    /// <summary>None while its row is out of sight.</summary>
    public CollectableRewardsListEntry? GetEntry(int index) => index < 0 || index >= RewardData.Count ? null
        : (Scroller.GetCellAt(index / GroupEntryCount) as CollectableRewardsListEntryGroup)?.GetEntryAtIndex(index % GroupEntryCount);

    public int GetNumberOfCells(ListView list) => (RewardData.Count + GroupEntryCount - 1) / GroupEntryCount;
    public float GetCellViewSize(ListView list, int dataIndex) => ((RectTransform)EntryPrefab.Prototype.Transform).SizeDelta.Y;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var row = list.TakeCell(EntryPrefab);
        row.SetData(RewardData, dataIndex);
        return row;
    }

    /// <param name="RewardLevelName">Shown as it is.</param>
    public sealed record Data(
        string RewardLevelName, string RewardLevelRequirement, CollectStatusType CollectStatus, ResourceChange[] Rewards);
}
